# protoc makes one header of the whole schema, 45,000 lines. This cuts it into one for each record, so that a new field
# compiles only what reads that record:
#     cmake -DWHOLE=FILE.pb.h -DPARTS=FOLDER -P cmake/CutSchema.cmake
# makes FOLDER/StaffCfg.pb.h and so on, FOLDER/Names.pb.h, which declares them all, and FOLDER/FILE.pb.h, which has them
# all. What is as it was isn't written again.
cmake_minimum_required(VERSION 3.25)
file(READ ${WHOLE} rest)

# Takes the text before `mark` off the rest.
macro(cut mark out)
    string(FIND "${rest}" "${mark}" end)
    if(end EQUAL -1)
        message(FATAL_ERROR "protoc writes otherwise than this script knows: ${WHOLE} lacks \"${mark}\"")
    endif()
    string(SUBSTRING "${rest}" 0 ${end} ${out})
    string(SUBSTRING "${rest}" ${end} -1 rest)
endmacro()

function(write name text)
    set(old "")
    if(EXISTS ${PARTS}/${name})
        file(READ ${PARTS}/${name} old)
    endif()
    if(NOT old STREQUAL text)
        file(WRITE ${PARTS}/${name} "${text}")
    endif()
endfunction()

cut("#include <" guard)
cut("// ====" names)
write(Names.pb.h "#pragma once\n${names}#include <google/protobuf/port_undef.inc>\n")

string(REGEX MATCHALL "\nclass [A-Za-z0-9_]+ final" records "${rest}")
list(TRANSFORM records REPLACE "\nclass (.*) final" "\\1")
foreach(record IN LISTS records)
    cut("class ${record} final" between)
    cut("\n};" class_${record})
endforeach()

string(REPLACE "#ifdef __GNUC__\n  #pragma GCC diagnostic pop" "// ----" rest "${rest}")
set(all "#pragma once\n")
foreach(record IN LISTS records)
    cut("// ${record}\n" between)
    cut("// ----" functions)
    set(text "#pragma once\n#include \"Names.pb.h\"\n")
    # The records in it, many or one.
    string(REGEX MATCHALL "(RepeatedPtrField< |\n    )::[A-Za-z0-9_]+( >|\\*)" members "${class_${record}}")
    list(TRANSFORM members REPLACE ".*::([A-Za-z0-9_]+).*" "\\1")
    list(REMOVE_DUPLICATES members)
    foreach(member IN LISTS members)
        string(APPEND text "#include \"${member}.pb.h\"\n")
    endforeach()
    write(${record}.pb.h "${text}#include <google/protobuf/port_def.inc>\n${class_${record}}\n};\n\n${functions}#include <google/protobuf/port_undef.inc>\n")
    string(APPEND all "#include \"${record}.pb.h\"\n")
endforeach()
cmake_path(GET WHOLE FILENAME name)
write(${name} "${all}")
