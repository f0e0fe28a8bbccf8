using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Engine;

/// <summary>A tree of nodes as text; content/README.md has the format.</summary>
public sealed class Template
{
    private readonly XElement? _root;

    private Template(string file, XElement? root, string error)
    {
        File = file;
        Name = System.IO.Path.GetFileNameWithoutExtension(file);
        _root = root;
        Error = error;
    }

    public string Name { get; }

    /// <summary>Where it came from, for messages.</summary>
    public string File { get; }

    /// <summary>What makes the file unreadable, with its line; empty when it is fine.</summary>
    public string Error { get; }

    /// <summary>True for the file of colours and looks, which is no tree.</summary>
    public bool IsStyle => _root?.Name == "Style";

    /// <summary>True when it has parameters without default: it only stands inside other templates.</summary>
    public bool IsPiece => ReadParameters().ContainsValue(null!);

    internal XElement? Root => _root;

    public static Template Parse(string file, byte[] text)
    {
        try
        {
            using var stream = new MemoryStream(text, writable: false);
            return new Template(file, XDocument.Load(stream, LoadOptions.SetLineInfo).Root, "");
        }
        catch (XmlException e)
        {
            return new Template(file, null, $"{file}({e.LineNumber}): {e.Message}");
        }
    }

    /// <summary>"title=3 at='0 40' icon": the last one has no default.</summary>
    internal Dictionary<string, string> ReadParameters()
    {
        var parameters = new Dictionary<string, string>();
        var rest = (_root?.Attribute("params")?.Value ?? "").AsSpan().Trim();
        while (rest.Length > 0)
        {
            var end = rest.IndexOfAny(' ', '=');
            var name = (end < 0 ? rest : rest[..end]).ToString();
            rest = end < 0 ? [] : rest[end..];
            if (rest is ['=', '\'', ..])
            {
                rest = rest[2..];
                var quote = rest.IndexOf('\'');
                parameters[name] = (quote < 0 ? rest : rest[..quote]).ToString();
                rest = quote < 0 ? [] : rest[(quote + 1)..];
            }
            else if (rest is ['=', ..])
            {
                var space = rest.IndexOf(' ');
                parameters[name] = (space < 0 ? rest[1..] : rest[1..space]).ToString();
                rest = space < 0 ? [] : rest[space..];
            }
            else
            {
                parameters[name] = null!;
            }

            rest = rest.TrimStart();
        }

        return parameters;
    }

    /// <summary>
    /// A stored tree: it belongs to no game and runs no hook. Whatever is wrong gets one line in the log, with file and
    /// line, and a visible placeholder. The running game's resources and log serve when none are given.
    /// </summary>
    public Node Build(IResources? resources = null, ILog? log = null) =>
        new TemplateReader(
            this, resources ?? (App.IsRunning ? App.Current.Resources : null),
            log ?? (App.IsRunning ? App.Current.Log : new ConsoleLog())).Read();
}
