using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Pack;

/// <summary>The templates of screens/. An attribute "@Close" becomes the number of that text.</summary>
internal sealed class Screens
{
    private readonly List<(SourceFile File, XElement Root)> _files = [];
    private readonly TextBook _texts;

    public Screens(Source source, TextBook texts, Problems problems)
    {
        _texts = texts;
        foreach (var file in source.Under("screens", ".xml"))
        {
            try
            {
                var root = XDocument.Load(new MemoryStream(file.Bytes), LoadOptions.SetLineInfo).Root!;
                _files.Add((file, root));
                foreach (var text in Written(root))
                {
                    texts.Add(text.Value[1..], builtIn: file.Folder.StartsWith("Common/", StringComparison.Ordinal));
                }
            }
            catch (XmlException e)
            {
                problems.Add($"content/{file.Path}", e.LineNumber, e.Message);
            }
        }
    }

    public IEnumerable<Entry> Make()
    {
        foreach (var (file, root) in _files)
        {
            foreach (var text in Written(root))
            {
                text.Value = _texts.Number(text.Value[1..]).ToString(CultureInfo.InvariantCulture);
            }

            root.DescendantNodes().OfType<XComment>().Remove();
            yield return new Entry($"{file.Folder}{file.Name}.node", Encoding.UTF8.GetBytes(root.ToString(SaveOptions.None)));
        }
    }

    private static IEnumerable<XAttribute> Written(XElement root) =>
        root.DescendantsAndSelf().Attributes().Where(a => a.Value.Length > 1 && a.Value[0] == '@').ToList();
}
