using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Engine;

/// <summary>A tree of nodes as text; content/README.md has the format.</summary>
public sealed partial class Template
{
    private Template(string file, XElement? root, string error)
    {
        File = file;
        Name = Path.GetFileNameWithoutExtension(file);
        Root = root;
        Error = error;
    }

    public string Name { get; }

    /// <summary>Where it came from, for messages.</summary>
    public string File { get; }

    /// <summary>What makes the file unreadable, with its line; empty when it is fine.</summary>
    public string Error { get; }

    /// <summary>True for the file of colours and looks, which is no tree.</summary>
    public bool IsStyle => Root?.Name == "Style";

    /// <summary>True when it has parameters without default: it only stands inside other templates.</summary>
    public bool IsPiece => Parameters.ContainsValue(null);

    internal XElement? Root { get; }

    /// <summary>The defaults of params="title=3 at='0 40' icon"; null for the last one, which has none.</summary>
    internal Dictionary<string, string?> Parameters => field ??= ReadParameters();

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

    private Dictionary<string, string?> ReadParameters()
    {
        var parameters = new Dictionary<string, string?>();
        foreach (Match match in Parameter().Matches(Root?.Attribute("params")?.Value ?? ""))
        {
            parameters[match.Groups["name"].Value] = match.Groups["value"] is { Success: true } value ? value.Value : null;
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

    [GeneratedRegex(@"(?<name>[^\s=]+)(=('(?<value>[^']*)'|(?<value>\S*)))?")]
    private static partial Regex Parameter();
}
