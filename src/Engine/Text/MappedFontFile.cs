using System.IO.MemoryMappedFiles;

namespace Brimoth.Engine;

/// <summary>
/// A font file of the machine, mapped into memory. One with Asian scripts has 20 MB, of which only the pages that are touched
/// are ever read.
/// </summary>
internal sealed unsafe class MappedFontFile : IDisposable
{
    private readonly MemoryMappedViewAccessor _view;
    private readonly byte* _start;
    private readonly int _length;

    public MappedFontFile(string path)
    {
        using var file = File.OpenRead(path);
        using var map = MemoryMappedFile.CreateFromFile(
            file, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        _length = (int)Math.Min(int.MaxValue, file.Length);
        _view = map.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _start);
    }

    public List<(int Offset, string Name)> Faces() => FontNames.Read(new ReadOnlySpan<byte>(_start, _length));

    /// <summary>The face must not be used once this is disposed.</summary>
    public FontFace Open(int offset) => new(_start, offset);

    public void Dispose()
    {
        _view.SafeMemoryMappedViewHandle.ReleasePointer();
        _view.Dispose();
    }
}
