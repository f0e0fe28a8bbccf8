using System.Globalization;
using System.Text.RegularExpressions;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Builds every template with the engine's own reader; whatever it would log at run time is an error here.</summary>
internal sealed partial class ScreenChecks(IEnumerable<Entry> entries, Assets assets, Problems problems) : ILog
{
    public void Run()
    {
        foreach (var entry in entries.Where(e => e.Path.EndsWith(".node", StringComparison.Ordinal)))
        {
            var template = Template.Parse($"content/screens/{Path.ChangeExtension(entry.Path, ".xml")}", entry.Bytes);
            if (!template.IsStyle)
            {
                template.Build(assets, this);
            }
        }
    }

    void ILog.Info(string message) { }

    void ILog.Warn(string message) => ((ILog)this).Error(message);

    void ILog.Error(string message, Exception? exception)
    {
        // Pieces for other templates wait for the values that those give.
        if (!message.Contains(" needs a value for ", StringComparison.Ordinal) && Place().Match(message) is { Success: true } place)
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
