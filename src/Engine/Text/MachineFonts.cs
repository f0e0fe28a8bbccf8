using System.IO.MemoryMappedFiles;

namespace Brimoth.Engine;

/// <summary>Faces that are installed on the player's machine, for letters that the game's own fonts lack.</summary>
internal static class MachineFonts
{
    private static readonly Lazy<List<(string Name, string File, int Offset)>> Installed = new(List);

    private static readonly Dictionary<(string Names, int Script), FontFace?> Shared = [];

    /// <summary>As <see cref="Find"/>, read once for all games of the process. They must run one after another.</summary>
    public static FontFace? FindShared(IReadOnlyList<string> names, int codepoint)
    {
        var key = (string.Join(',', names), codepoint >> 12);
        return Shared.TryGetValue(key, out var face) ? face : Shared[key] = Find(names, codepoint);
    }

    /// <summary>The first of the named faces that holds the letter. Reads up to 20 MB: never on the thread of the frames.</summary>
    public static FontFace? Find(IReadOnlyList<string> names, int codepoint)
    {
        foreach (var name in names)
        {
            // "Noto Sans CJK KR" may call itself "Noto Sans CJK KR Regular"; its bold sister is "... Bold".
            var best = Installed.Value
                .Where(f => f.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))
                .OrderBy(f => f.Name.Contains("Regular", StringComparison.OrdinalIgnoreCase) ? name.Length : f.Name.Length)
                .FirstOrDefault();
            if (best.File is not null && Open(best.File, best.Offset) is { } face && face.Glyph(codepoint) != 0)
            {
                return face;
            }
        }

        return null;
    }

    private static FontFace? Open(string file, int offset)
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            return new FontFace(bytes.AsSpan().StartsWith("ttcf"u8) ? FontFace.Cut(bytes, offset) : bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            // A damaged file of the machine is passed over.
            return null;
        }
    }

    private static unsafe List<(string Name, string File, int Offset)> List()
    {
        var faces = new List<(string, string, int)>();
        foreach (var file in Files())
        {
            try
            {
                // Only the pages with the names are really read.
                using var map = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
                using var view = map.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
                byte* start = null;
                view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
                try
                {
                    var length = (int)Math.Min(int.MaxValue, new FileInfo(file).Length);
                    faces.AddRange(FontFace.Faces(new ReadOnlySpan<byte>(start, length)).Select(f => (f.Name, file, f.Offset)));
                }
                finally
                {
                    view.SafeMemoryMappedViewHandle.ReleasePointer();
                }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                // A damaged file of the machine is passed over.
            }
        }

        return faces;
    }

    private static IEnumerable<string> Files()
    {
        string[] folders = OperatingSystem.IsWindows()
            ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
            : OperatingSystem.IsMacOS()
                ? ["/System/Library/Fonts", "/Library/Fonts"]
                : ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(
                    Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts")];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return folders.Where(Directory.Exists)
            .SelectMany(f => Directory.EnumerateFiles(f, "*", options))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");
    }
}
