using System.Runtime.InteropServices;

namespace Art.City;

/// Memory for much data that is released all at once. Its blocks are so large that the system takes them back immediately.
public sealed unsafe class Slab : IDisposable
{
    const int BlockSize = 40 << 20;
    const int Line = 64; // bytes

    readonly Lock _lock = new();
    readonly List<nint> _blocks = [];
    nint _next;
    int _left;

    ~Slab() => Free();

    /// Allocates memory, up to a whole block, from any thread. It contains old data.
    public void* Take(int bytes)
    {
        bytes = (bytes + Line - 1) / Line * Line;
        lock (_lock)
        {
            if (bytes > _left)
            {
                _blocks.Add(_next = (nint)NativeMemory.Alloc(BlockSize));
                _left = BlockSize;
            }
            var taken = _next;
            _next += bytes;
            _left -= bytes;
            return (void*)taken;
        }
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    void Free()
    {
        foreach (var block in _blocks)
            NativeMemory.Free((void*)block);
        _blocks.Clear();
        _left = 0;
    }
}
