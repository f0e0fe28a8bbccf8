namespace Brimoth.Engine;

/// <summary>Faces that are installed on the player's machine, for letters that the game's own fonts lack.</summary>
internal static class MachineFonts
{
    /// <summary>Beginnings of file names with the face wanted of them, the best first.</summary>
    private static readonly Dictionary<string, (string File, string Face)[]> Known = new()
    {
        ["chinese"] =
        [
            ("NotoSansCJK", "Noto Sans CJK SC"), ("NotoSansSC", "Noto Sans SC"), ("msyh", "Microsoft YaHei"), ("PingFang", "PingFang SC"),
            ("wqy-microhei", "WenQuanYi Micro Hei"), ("wqy-zenhei", "WenQuanYi Zen Hei"), ("DroidSansFallback", "Droid Sans Fallback"),
        ],
        ["japanese"] =
        [
            ("NotoSansCJK", "Noto Sans CJK JP"), ("NotoSansJP", "Noto Sans JP"), ("YuGothM", "Yu Gothic"), ("meiryo", "Meiryo"),
            ("Hiragino Sans", "Hiragino Sans"), ("ipag", "IPAGothic"), ("VL-Gothic", "VL Gothic"), ("DroidSansFallback", "Droid Sans Fallback"),
        ],
        [""] =
        [
            ("NotoSansCJK", "Noto Sans CJK KR"), ("NotoSansKR", "Noto Sans KR"), ("malgun", "Malgun Gothic"),
            ("AppleSDGothicNeo", "Apple SD Gothic Neo"), ("NanumGothic", "NanumGothic"), ("NotoSansThai", "Noto Sans Thai"),
            ("LeelawUI", "Leelawadee UI"), ("Thonburi", "Thonburi"), ("Loma", "Loma"), ("DejaVuSans", "DejaVu Sans"),
            ("arialuni", "Arial Unicode MS"), ("DroidSansFallback", "Droid Sans Fallback"),
        ],
    };

    /// <summary>The best face that holds the letter. Reads up to 20 MB: never on the thread of the frames.</summary>
    public static FontFace? Find(string script, int codepoint)
    {
        var files = Files().ToArray();
        foreach (var (start, face) in Known.GetValueOrDefault(script, []).Concat(Known[""]))
        {
            foreach (var file in files.Where(f => Path.GetFileName(f).StartsWith(start, StringComparison.OrdinalIgnoreCase)))
            {
                if (Open(file, face) is { } found && found.Glyph(codepoint) != 0)
                {
                    return found;
                }
            }
        }

        return null;
    }

    private static FontFace? Open(string file, string name)
    {
        try
        {
            // "Noto Sans CJK KR" may also call itself "Noto Sans CJK KR Regular"; bold ones are longer or other files.
            var bytes = File.ReadAllBytes(file);
            var faces = FontFace.Faces(bytes).FindAll(f => f.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase));
            if (faces.Count == 0)
            {
                return null;
            }

            var best = faces.MinBy(f => f.Name.Length);
            return new FontFace(bytes.AsSpan().StartsWith("ttcf"u8) ? FontFace.Cut(bytes, best.Offset) : bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            // A damaged file of the machine is passed over.
            return null;
        }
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
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .OrderBy(f => f.Contains("Regular", StringComparison.OrdinalIgnoreCase) ? 0 : 1)
            .ThenBy(f => Path.GetFileName(f).Length);
    }
}
