using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// The fonts that code asks for. NAME.font lists font files, one a line, best first: they lie beside it. A last line
/// "system SCRIPT" stands for the machine's own fonts of that script.
/// </summary>
internal static class Fonts
{
    private static readonly (string Name, string Files)[] Lists =
    [
        ("Default_Dynamic", "OpenSans-SemiBold.ttf\nsystem\n"),
        ("Default_Bold", "OpenSans-ExtraBold.ttf\nsystem\n"),
        ("ChineseFont", "OpenSans-SemiBold.ttf\nsystem chinese\n"),
        ("JapaneseFont", "OpenSans-SemiBold.ttf\nsystem japanese\n"),
        ("Global_Dynamic", "OpenSans-SemiBold.ttf\nsystem\n"),
    ];

    public static IEnumerable<Entry> Make() =>
        Lists.Select(f => new Entry($"Font/{f.Name}.font", Encoding.UTF8.GetBytes(f.Files)))
            .Concat(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "fonts"), "*.ttf")
                .Select(f => new Entry($"Font/{Path.GetFileName(f)}", File.ReadAllBytes(f))));
}
