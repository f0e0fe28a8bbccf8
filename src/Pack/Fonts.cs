using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// The fonts that code asks for. NAME.font lists what it consists of, best first: font files that lie beside it, and faces
/// to look for on the machine, for the scripts that no file of ours has.
/// </summary>
internal static class Fonts
{
    private const string Korean = "Noto Sans CJK KR, Noto Sans KR, Malgun Gothic, Apple SD Gothic Neo, NanumGothic";
    private const string Japanese = "Noto Sans CJK JP, Noto Sans JP, Yu Gothic, Hiragino Sans, Meiryo";

    private const string Chinese =
        "Noto Sans CJK TC, Noto Sans CJK SC, Noto Sans TC, Microsoft JhengHei, Microsoft YaHei, PingFang TC";

    private const string Others =
        "Noto Sans Thai, Leelawadee UI, Thonburi, Noto Sans Devanagari, Nirmala UI, Kohinoor Devanagari, DejaVu Sans";

    private static readonly (string Name, string File, string[] Faces)[] Lists =
    [
        ("Default_Dynamic", "OpenSans-SemiBold.ttf",
            [Weight("Medium", Korean), Weight("Medium", Japanese), Weight("Medium", Chinese), Others]),
        ("Default_Bold", "OpenSans-ExtraBold.ttf",
            [Weight("Bold", Korean), Weight("Bold", Japanese), Weight("Bold", Chinese), Others]),
        ("ChineseFont", "OpenSans-SemiBold.ttf", [Chinese, Japanese, Korean, Others]),
        ("JapaneseFont", "OpenSans-SemiBold.ttf", [Japanese, Chinese, Korean, Others]),
        ("Global_Dynamic", "OpenSans-SemiBold.ttf", [Others, Korean, Japanese, Chinese]),
    ];

    /// <summary>First those of that weight, which not every machine has.</summary>
    private static string Weight(string weight, string faces) =>
        $"{faces.Replace(",", $" {weight},", StringComparison.Ordinal)} {weight}, {faces}";

    public static IEnumerable<Entry> Make() =>
        Lists.Select(f => new Entry($"Font/{f.Name}.font",
            Encoding.UTF8.GetBytes($"{f.File}\nmachine: {string.Join(", ", f.Faces)}\n")))
            .Concat(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "fonts"), "*.ttf")
                .Select(f => new Entry($"Font/{Path.GetFileName(f)}", File.ReadAllBytes(f))));
}
