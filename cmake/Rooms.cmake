# How folders become libraries and test programs. The list of them, ROOMS, stands in CMakeLists.txt.

# A new file is found by itself. A program's Main.cpp is named where the program is.
function(cafe_sources out folder)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.cpp)
    list(FILTER found EXCLUDE REGEX "/Main\\.cpp$")
    set(${out} ${found} PARENT_SCOPE)
endfunction()

# Most of a file's time goes into its headers, so neighbours are compiled as one unit, in even parts of a folder. Units
# never span folders: a name in an anonymous namespace has to be unique in its folder only.
function(cafe_units target)
    set_target_properties(${target} PROPERTIES UNITY_BUILD ${CAFE_UNITY} UNITY_BUILD_MODE GROUP)
    if(CAFE_PRECOMPILE)
        target_precompile_headers(${target} REUSE_FROM precompiled)
    endif()
    get_target_property(sources ${target} SOURCES)
    foreach(source IN LISTS sources)
        cmake_path(GET source PARENT_PATH folder)
        cmake_path(RELATIVE_PATH folder BASE_DIRECTORY ${CMAKE_SOURCE_DIR})
        string(REPLACE / _ folder ${folder})
        list(APPEND folders ${folder})
        list(APPEND in_${folder} ${source})
    endforeach()
    list(REMOVE_DUPLICATES folders)
    foreach(folder IN LISTS folders)
        list(LENGTH in_${folder} count)
        math(EXPR units "(${count} + ${CAFE_UNIT_SIZE} - 1) / ${CAFE_UNIT_SIZE}")
        set(index 0)
        foreach(source IN LISTS in_${folder})
            math(EXPR unit "${index} * ${units} / ${count}")
            math(EXPR index "${index} + 1")
            set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${folder}${unit})
        endforeach()
    endforeach()
endfunction()

# Components register themselves by name, so a room is linked as whole objects.
function(cafe_room room)
    cafe_sources(sources src/${room})
    list(FILTER sources EXCLUDE REGEX "${ENGINE_BASE_PATTERN}")
    if(NOT sources)
        add_library(${room} INTERFACE)
        return()
    endif()
    add_library(${room} OBJECT ${sources})
    target_link_libraries(${room} PUBLIC ground)
    cafe_units(${room})
endfunction()

# tests/hall makes hall-tests.
function(cafe_tests folder)
    cafe_sources(sources tests/${folder})
    if(NOT sources)
        return()
    endif()
    add_executable(${folder}-tests ${sources})
    target_link_libraries(${folder}-tests PRIVATE ${ARGN} packer test-main OpenSSL::SSL)
    cafe_units(${folder}-tests)
    gtest_discover_tests(${folder}-tests
        DISCOVERY_MODE PRE_TEST
        DISCOVERY_TIMEOUT 60
        PROPERTIES ENVIRONMENT "CAFE_CONTENT=${CONTENT}/Linux")
endfunction()

# Plays a tour; the further arguments are the driver's. Its pictures stay in tours/ of the build.
function(cafe_tour name version language)
    add_test(NAME Tour.${name}.${version}
        COMMAND ${CMAKE_SOURCE_DIR}/tests/tours/play $<TARGET_FILE:cafe-drive>
            ${CMAKE_SOURCE_DIR}/tests/tours/${name}.drive ${language} ${ARGN})
    set_tests_properties(Tour.${name}.${version} PROPERTIES ENVIRONMENT "CAFE_CONTENT=${CONTENT}/Linux")
endfunction()

# tests/tours/shop.drive makes the tests Tour.shop.Chinese ... Tour.shop.Korean. Only sizes.drive is played on other
# screens instead, in the language with the longest words.
function(cafe_tours)
    file(GLOB tours CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/tours/*.drive)
    set(languages Chinese English German Russian French Japanese Korean)
    if(CAFE_SANITIZE)
        set(languages Russian) # the others run the same code
    endif()
    foreach(tour IN LISTS tours)
        cmake_path(GET tour STEM name)
        if(name STREQUAL sizes)
            foreach(size 1125x2436 1536x2048)
                cafe_tour(${name} ${size} Russian --size ${size})
            endforeach()
            continue()
        endif()
        foreach(language IN LISTS languages)
            cafe_tour(${name} ${language} ${language})
        endforeach()
    endforeach()
endfunction()

# Stops the build at a folder that nothing would compile or run.
function(cafe_refuse_other_folders parent)
    file(GLOB entries CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/${parent} ${CMAKE_SOURCE_DIR}/${parent}/*)
    foreach(entry IN LISTS entries)
        if(IS_DIRECTORY ${CMAKE_SOURCE_DIR}/${parent}/${entry} AND NOT entry IN_LIST ARGN)
            message(FATAL_ERROR "${parent}/${entry} is no room: give it its place among the ROOMS in CMakeLists.txt")
        endif()
    endforeach()
endfunction()
