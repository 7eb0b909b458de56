# Most of the time that a small source file takes to compile goes into its headers. So neighbouring files are compiled
# together, in units. File-local names must not clash within a unit.

# Files that are being worked on stay out of their units, so that an edit compiles one file.
execute_process(COMMAND git --no-optional-locks status --porcelain --no-renames --untracked-files=all
                WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} OUTPUT_VARIABLE CHANGED_FILES ERROR_QUIET)

# Adds every source file below the folders to the target, in units of at most `size` files.
function(add_sources_in_units target size)
  foreach(folder ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${folder}/*.cpp)
    list(LENGTH sources count)
    if(NOT VRUMBLE_UNITS OR count EQUAL 0)
      target_sources(${target} PRIVATE ${sources})
      continue()
    endif()

    # Changed files keep their places in the count, so that the other units stay as they are.
    math(EXPR units "(${count} + ${size} - 1) / ${size}")
    math(EXPR per_unit "(${count} + ${units} - 1) / ${units}")
    foreach(unit RANGE 1 ${units})
      math(EXPR first "(${unit} - 1) * ${per_unit}")
      list(SUBLIST sources ${first} ${per_unit} members)
      set(text "")
      foreach(source ${members})
        string(FIND "${CHANGED_FILES}" "/${source}\n" changed)
        if(changed EQUAL -1)
          string(APPEND text "#include \"${source}\"\n")
        else()
          target_sources(${target} PRIVATE ${source})
        endif()
      endforeach()
      # CMake's own units name their files by absolute paths, which keeps two checkouts from sharing ccache.
      file(CONFIGURE OUTPUT units/${folder}-${unit}.cpp CONTENT "${text}")
      target_sources(${target} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/units/${folder}-${unit}.cpp)
    endforeach()
  endforeach()
endfunction()
