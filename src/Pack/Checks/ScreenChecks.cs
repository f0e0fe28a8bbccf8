using System.Globalization;
using System.Text.RegularExpressions;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Builds every template with the engine's own reader; whatever it would log at run time is an error here.</summary>
internal sealed partial class ScreenChecks(IEnumerable<Entry> entries, AskedNames asked, Assets assets, Problems problems) : ILog
{
    /// <summary>The template that is checked, when it waits for the values of those that use it.</summary>
    private string? _piece;

    public void Run()
    {
        foreach (var entry in entries.Where(e => e.Path.EndsWith(".node", StringComparison.Ordinal)))
        {
            var template = Template.Parse($"content/screens/{Path.ChangeExtension(entry.Path, ".xml")}", entry.Bytes);
            if (!template.IsStyle)
            {
                _piece = template.IsPiece ? template.Name : null;
                Check(template, template.Build(assets, this));
            }
        }
    }

    private void Check(Template template, Node root)
    {
        foreach (var wanted in asked.NodesOf(template.Name))
        {
            if (wanted == "clip" && root.Get<ClipPlayer>() is not { Default.Length: > 0 })
            {
                problems.Add(template.File,
                    "the code waits for the default clip of this template; give its root Clips with a default.");
            }
            else if (wanted != "clip" && (wanted.Contains('/') ? root.Path(wanted) : root.Below(wanted)) is null)
            {
                problems.Add(template.File, $"the code looks for the node \"{wanted}\", which this template lacks.");
            }
        }
    }

    void ILog.Info(string message) { }

    void ILog.Warn(string message) => ((ILog)this).Error(message);

    void ILog.Error(string message, Exception? exception)
    {
        if (!(_piece is not null && message.Contains($": {_piece} needs a value for ", StringComparison.Ordinal))
            && Place().Match(message) is { Success: true } place)
        {
            var file = place.Groups[1].Value;
            if (file.IndexOf(".zip/", StringComparison.Ordinal) is > 0 and var zip)
            {
                file = $"content/screens/{Path.ChangeExtension(file[(zip + 5)..], ".xml")}";
            }

            problems.Add(file, int.Parse(place.Groups[2].Value, CultureInfo.InvariantCulture), place.Groups[3].Value);
        }
    }

    [GeneratedRegex(@"^(.+?)\((\d+)\): (.*)$", RegexOptions.Singleline)]
    private static partial Regex Place();
}
