# Most of the time that a small source file takes to compile goes into its headers. So neighbouring files are compiled
# together, in units. File-local names must not clash within a unit.

# Files that are being worked on stay out of their units, so that an edit compiles one file.
execute_process(COMMAND git --no-optional-locks status --porcelain --no-renames --untracked-files=all
                WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} OUTPUT_VARIABLE CHANGED_FILES ERROR_QUIET)
string(REGEX MATCHALL "(\\?\\?|A.) [^\n]+\n" NEW_FILES "${CHANGED_FILES}")

# Adds every source file below the folders to the target, in units of at most `size` files.
function(add_sources_in_units target size)
  foreach(folder ${ARGN})
    file(GLOB_RECURSE found CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${folder}/*.cpp)
    if(NOT VRUMBLE_UNITS)
      target_sources(${target} PRIVATE ${found})
      continue()
    endif()

    # New files don't count and changed ones keep their places, so that the other units stay as they are.
    set(sources "")
    foreach(source ${found})
      string(FIND "${NEW_FILES}" "/${source}\n" new)
      if(new EQUAL -1)
        list(APPEND sources ${source})
      else()
        target_sources(${target} PRIVATE ${source})
      endif()
    endforeach()
    list(LENGTH sources count)
    if(count EQUAL 0)
      continue()
    endif()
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
          # Its first edit runs CMake, which takes it out of the unit.
          set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${source})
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
