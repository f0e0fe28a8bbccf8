using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Jint.Runtime;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// What only the server reads. Texts written out in its JSON files, as "@Pet summon", become text numbers; drawings become
/// PNG files.
/// </summary>
internal sealed partial class ServerFiles
{
    public static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    private readonly Source _source;
    private readonly TextBook _texts;
    private readonly Problems _problems;

    /// <summary>The lists in JSON, by file name; a script NAME.js makes a list as recipes make tables.</summary>
    private readonly Dictionary<string, string> _lists = [];

    /// <summary>Notes the texts; numbers are only given out once all are noted.</summary>
    public ServerFiles(Source source, TextBook texts, Problems problems)
    {
        (_source, _texts, _problems) = (source, texts, problems);
        foreach (var file in source.Under("server").Where(IsList))
        {
            try
            {
                _lists[Path.ChangeExtension(file.Path["server/".Length..], ".json")] =
                    file.Extension == ".js" ? Recipe.Json(source.Find("tables/common.js"), file) : file.Text;
            }
            catch (Exception e) when (e is JavaScriptException or Acornima.ParseErrorException or TimeoutException)
            {
                problems.Add($"content/{file.Path}", (e as JavaScriptException)?.Location.Start.Line ?? 0,
                    $"the recipe fails: {e.Message}");
            }
        }

        foreach (Match text in _lists.Values.SelectMany(list => WrittenText().Matches(list)))
        {
            texts.Add(text.Groups[1].Value);
        }
    }

    /// <summary>Empty when there is none.</summary>
    public List<GachaGroup> Offers =>
        _lists.TryGetValue("gacha.json", out var list) ? JsonSerializer.Deserialize<List<GachaGroup>>(list, Fields) ?? [] : [];

    public Dictionary<string, byte[]> Make()
    {
        var files = _source.Under("server").Where(file => !IsList(file)).ToDictionary(
            file => Path.ChangeExtension(file.Path["server/".Length..], file.Extension == ".svg" ? ".png" : file.Extension),
            file => file.Extension == ".svg" ? Picture(file) : file.Bytes);
        foreach (var (name, list) in _lists)
        {
            files[name] = Encoding.UTF8.GetBytes(WrittenText().Replace(list, text => $"\"{_texts.Number(text.Groups[1].Value)}\""));
        }

        return files;
    }

    private static bool IsList(SourceFile file) => file.Extension is ".json" or ".js";

    private byte[] Picture(SourceFile file)
    {
        if (Drawing.Read(file, _problems) is not { } drawing)
        {
            return [];
        }

        using var bitmap = drawing.Render(1);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    [GeneratedRegex("\"@([^\"]+)\"")]
    private static partial Regex WrittenText();
}
