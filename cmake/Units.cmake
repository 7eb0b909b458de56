# Most of the time that a small source file takes to compile goes into its headers. So the files below a folder are
# compiled together, in units. File-local names must not clash within a unit.

# Files that are being worked on stay out of their units, so that an edit compiles one file.
execute_process(COMMAND git --no-optional-locks status --porcelain --no-renames --untracked-files=all
                WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} OUTPUT_VARIABLE CHANGED_FILES ERROR_QUIET)
string(REGEX MATCHALL "(\\?\\?|A.) [^\n]+\n" NEW_FILES "${CHANGED_FILES}")

# Adds every source file below the folders to the target, in units of about `size` files at most.
function(add_sources_in_units target size)
  foreach(folder ${ARGN})
    file(GLOB_RECURSE found CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${folder}/*.cpp)
    if(NOT VRUMBLE_UNITS)
      target_sources(${target} PRIVATE ${found})
      continue()
    endif()

    # New files don't count and changed ones keep their places, so that the other units stay as they are. A file stays
    # apart for good when its property SKIP_UNITY_BUILD_INCLUSION says so.
    set(sources "")
    foreach(source ${found})
      string(FIND "${NEW_FILES}" "/${source}\n" new)
      get_source_file_property(apart ${source} SKIP_UNITY_BUILD_INCLUSION)
      if(new EQUAL -1 AND NOT apart)
        list(APPEND sources ${source})
      else()
        target_sources(${target} PRIVATE ${source})
      endif()
    endforeach()
    # A file's name tells its unit, so that one more file changes one unit. Their number doubles, or all would change
    # whenever it grows.
    list(LENGTH sources count)
    set(last 0)
    while(count GREATER size)
      math(EXPR count "${count} / 2")
      math(EXPR last "${last} * 2 + 1")
    endwhile()
    foreach(unit RANGE ${last})
      set(text_${unit} "")
    endforeach()
    foreach(source ${sources})
      string(FIND "${CHANGED_FILES}" "/${source}\n" changed)
      if(changed EQUAL -1)
        string(MD5 hash ${source})
        string(SUBSTRING ${hash} 0 4 hash)
        math(EXPR unit "0x${hash} & ${last}")
        string(APPEND text_${unit} "#include \"${source}\"\n")
        # Its first edit runs CMake, which takes it out of the unit.
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${source})
      else()
        target_sources(${target} PRIVATE ${source})
      endif()
    endforeach()
    foreach(unit RANGE ${last})
      # CMake's own units name their files by absolute paths, which keeps two checkouts from sharing ccache.
      file(CONFIGURE OUTPUT units/${folder}-${unit}.cpp CONTENT "${text_${unit}}")
      target_sources(${target} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/units/${folder}-${unit}.cpp)
    endforeach()
  endforeach()
endfunction()
