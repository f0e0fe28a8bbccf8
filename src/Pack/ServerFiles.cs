using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Jint.Runtime;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// What only the server reads. Texts written out in its JSON files, as "@Pet summon", become text numbers; drawings become
/// PNG files, and may use others of the art: &lt;use href="art/Icon/Items.atlas/sword.svg" x="0" y="0" width="128"
/// height="128"/&gt;.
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

        var svg = OtherDrawing().Replace(file.Text, use =>
        {
            if (_source.Find(use.Groups[1].Value) is not { } other)
            {
                _problems.Add($"content/{file.Path}", 0, $"there is no drawing {use.Groups[1].Value}.");
                return "";
            }

            // Each keeps its own names; its root takes place and size from here.
            var root = XElement.Parse(Names().Replace(other.Text, $"$1u{use.Index}-"));
            foreach (var place in XElement.Parse($"<use{use.Groups[2].Value}/>").Attributes())
            {
                root.SetAttributeValue(place.Name, place.Value);
            }

            return root.ToString();
        });
        using var bitmap = Drawing.Render(svg, (int)drawing.Width, (int)drawing.Height, 1);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    [GeneratedRegex("\"@([^\"]+)\"")]
    private static partial Regex WrittenText();

    [GeneratedRegex("(id=\"|url\\(#|href=\"#)")]
    private static partial Regex Names();

    [GeneratedRegex("<use href=\"(art/[^\"]+)\"([^/]*)/>")]
    private static partial Regex OtherDrawing();
}
