# Fails when two files of a folder have something of their own under one name: cmake -P cmake/CheckNames.cmake
# A folder's files are compiled in units, and a new file changes who is in which. So what stands in an anonymous namespace,
# or is static, needs a name of its own in its folder. Thanks to clang-format such a definition begins at a line's start.
cmake_minimum_required(VERSION 3.25)
cmake_path(GET CMAKE_CURRENT_LIST_DIR PARENT_PATH project)

file(GLOB_RECURSE files RELATIVE ${project}
    ${project}/src/*.cpp ${project}/tests/*.cpp ${project}/tools/*.cpp ${project}/benchmarks/*.cpp)
foreach(file IN LISTS files)
    cmake_path(GET file PARENT_PATH folder)
    set(anonymous NO)
    file(STRINGS ${project}/${file} lines REGEX "^[[A-Za-z}]" ENCODING UTF-8)
    foreach(line IN LISTS lines)
        string(REGEX REPLACE "^\\[\\[[a-z_]+\\]\\] " "" line "${line}")
        if(line MATCHES "^namespace {")
            set(anonymous YES)
        elseif(line MATCHES "^} // namespace$")
            set(anonymous NO)
        endif()
        if(NOT anonymous AND NOT line MATCHES "^static " OR line MATCHES "^namespace |^using namespace |operator")
            continue()
        elseif(line MATCHES "^(struct|class|union|enum class|enum) ([A-Za-z0-9_]+)") # the name is what matched second
        elseif(line MATCHES "^([^(={;[]*[ *&])([A-Za-z0-9_]+)( =|[({;[])")
        else()
            continue()
        endif()
        set(name ${CMAKE_MATCH_2})
        set(place ${folder}/${name})
        if(DEFINED file_${place} AND NOT file_${place} STREQUAL file
                AND NOT (line MATCHES "^using " AND line STREQUAL line_${place})) # the same short name for the same thing
            message(SEND_ERROR "${file_${place}} and ${file} each have a ${name} of their own: rename one.")
        endif()
        set(file_${place} ${file})
        set(line_${place} "${line}")
    endforeach()
endforeach()
