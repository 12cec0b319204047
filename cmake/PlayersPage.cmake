# Writes the page for players, with the release that the program was built on and the packages of its libraries there:
#     cmake -DPROGRAM=cafe -DPAGE=README.txt -P cmake/PlayersPage.cmake
cmake_minimum_required(VERSION 3.25)
cmake_path(GET CMAKE_CURRENT_LIST_DIR PARENT_PATH project)

execute_process(COMMAND objdump -p ${PROGRAM} OUTPUT_VARIABLE headers COMMAND_ERROR_IS_FATAL ANY)
string(REGEX MATCHALL "NEEDED +[^\n]+" libraries "${headers}")
list(TRANSFORM libraries REPLACE "NEEDED +" "*/")
execute_process(COMMAND dpkg-query -S ${libraries} OUTPUT_VARIABLE owners COMMAND_ERROR_IS_FATAL ANY)
string(REGEX MATCHALL "[^:\n]+:[^: ]+: /" packages "${owners}") # those without an architecture are 32-bit copies
list(TRANSFORM packages REPLACE ":.*" "")
list(REMOVE_DUPLICATES packages)
list(REMOVE_ITEM packages libc6 libgcc-s1 libstdc++6) # nobody is without these
list(SORT packages)
list(INSERT packages 6 "\\\n       ") # a new line
list(JOIN packages " " PACKAGES)

cmake_host_system_information(RESULT RELEASE QUERY DISTRIB_PRETTY_NAME)
configure_file(${project}/docs/players/README.txt ${PAGE} @ONLY)
