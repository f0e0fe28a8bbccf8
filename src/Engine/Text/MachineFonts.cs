using System.Collections.Concurrent;

namespace Brimoth.Engine;

/// <summary>Faces that are installed on the player's machine, for letters that the game's own fonts lack.</summary>
internal static class MachineFonts
{
    private static readonly Lazy<List<(string Name, string File, int Offset)>> Installed = new(ListInstalled);

    /// <summary>The files from which a face was opened. They stay mapped, since their faces point into them.</summary>
    private static readonly ConcurrentDictionary<string, Lazy<MappedFontFile>> Mapped = [];

    private static readonly Dictionary<(string Names, int Script), FontFace?> Shared = [];

    /// <summary>Roughly: the letters of one script lie in one block of 4096.</summary>
    public static int ScriptOf(int codepoint) => codepoint >> 12;

    /// <summary>As <see cref="Find"/>, read once for all games of the process. They must run one after another.</summary>
    public static FontFace? FindShared(IReadOnlyList<string> names, int codepoint)
    {
        var key = (string.Join(',', names), ScriptOf(codepoint));
        return Shared.TryGetValue(key, out var face) ? face : Shared[key] = Find(names, codepoint);
    }

    /// <summary>The first of the named faces that holds the letter. The first call looks into every font file of the machine.</summary>
    public static FontFace? Find(IReadOnlyList<string> names, int codepoint)
    {
        foreach (var name in names)
        {
            // "Noto Sans CJK KR" may call itself "Noto Sans CJK KR Regular"; its bold face is "... Bold".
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
            return Mapped.GetOrAdd(file, static path => new(() => new MappedFontFile(path))).Value.Open(offset);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            // A damaged file is skipped.
            return null;
        }
    }

    private static List<(string Name, string File, int Offset)> ListInstalled()
    {
        var faces = new List<(string, string, int)>();
        foreach (var file in Files())
        {
            try
            {
                using var mapped = new MappedFontFile(file);
                faces.AddRange(mapped.Faces().Select(f => (f.Name, file, f.Offset)));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                // A damaged file is skipped.
            }
        }

        return faces;
    }

    private static IEnumerable<string> Files()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = OperatingSystem.IsWindows()
            ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")]
            : ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts")];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return folders.Where(Directory.Exists)
            .SelectMany(f => Directory.EnumerateFiles(f, "*", options))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");
    }
}
