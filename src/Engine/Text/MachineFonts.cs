namespace Brimoth.Engine;

/// <summary>Faces that are installed on the player's machine, by name.</summary>
internal static class MachineFonts
{
    /// <summary>Reads files for some 0.1 s: never on the thread of the frames.</summary>
    public static FontFace? Find(IReadOnlyList<string> names)
    {
        var found = new Dictionary<string, (string File, int Offset)>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in Files())
        {
            if (names.Any(n => IsLike(Path.GetFileName(file), n)))
            {
                try
                {
                    foreach (var (offset, name) in FontFace.Faces(File.ReadAllBytes(file)))
                    {
                        found.TryAdd(name, (file, offset));
                    }
                }
                catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
                {
                    // A damaged file of the machine is none of our business.
                }
            }
        }

        foreach (var name in names)
        {
            // "Noto Sans CJK KR" is also there as "Noto Sans CJK KR Regular".
            var match = found.Keys.Where(k => k.StartsWith(name, StringComparison.OrdinalIgnoreCase)).MinBy(k => k.Length);
            if (match is not null)
            {
                var (file, offset) = found[match];
                var bytes = File.ReadAllBytes(file);
                return new FontFace(offset == 0 && !bytes.AsSpan().StartsWith("ttcf"u8) ? bytes : FontFace.Cut(bytes, offset));
            }
        }

        return null;
    }

    /// <summary>File names run words together and shorten them; the first two words must be there.</summary>
    private static bool IsLike(string file, string face) =>
        face.Split(' ').Take(2).All(word => file.Contains(word, StringComparison.OrdinalIgnoreCase));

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
