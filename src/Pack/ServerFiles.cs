using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// What only the server reads. Texts written out in its JSON files, as "@Pet summon", become text numbers; drawings become
/// PNG files, and may use others of the art: &lt;use href="art/Icon/Items.atlas/sword.svg" x="0" y="0" width="128"
/// height="128"/&gt;.
/// </summary>
internal sealed partial class ServerFiles
{
    private readonly Source _source;
    private readonly TextBook _texts;
    private readonly Problems _problems;

    /// <summary>Notes the texts; numbers are only given out once all are noted.</summary>
    public ServerFiles(Source source, TextBook texts, Problems problems)
    {
        (_source, _texts, _problems) = (source, texts, problems);
        foreach (var file in source.Under("server", ".json"))
        {
            foreach (Match text in WrittenText().Matches(file.Text))
            {
                texts.Add(text.Groups[1].Value);
            }
        }
    }

    public Dictionary<string, byte[]> Make() => _source.Under("server").ToDictionary(
        file => Path.ChangeExtension(file.Path["server/".Length..], file.Extension == ".svg" ? ".png" : file.Extension),
        file => file.Extension switch
        {
            ".json" => Encoding.UTF8.GetBytes(WrittenText().Replace(file.Text,
                text => $"\"{_texts.Number(text.Groups[1].Value)}\"")),
            ".svg" => Picture(file),
            _ => file.Bytes,
        });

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
