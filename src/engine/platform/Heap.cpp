#include "engine/platform/Heap.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstddef>
#include <cstdlib>

namespace Engine {

void PrepareHeapForDrawing() {
    // The software renderer gives its memory back in every frame, and takes it again in the next. Keeping it is faster.
    ::mallopt(M_TRIM_THRESHOLD, 1 << 30);
    ::mallopt(M_MMAP_THRESHOLD, 32 << 20);
    // A fifth of the start would go into fetching memory page by page. So the heap grows once, by large pages, of which
    // only the used ones count.
    ::mallopt(M_TOP_PAD, 256 << 20);
    char* const end = static_cast<char*>(::sbrk(0));
    void* volatile growth = std::malloc(16 << 20);
    ::madvise(end, std::size_t(static_cast<char*>(::sbrk(0)) - end), MADV_HUGEPAGE);
    std::free(growth);
    ::mallopt(M_TOP_PAD, 64 << 20);
}

}  // namespace Engine
