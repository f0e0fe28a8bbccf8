using System.Diagnostics;
using System.Reflection;
using Brimoth.Bench;

if (args is [EmptyWindow.Argument])
{
    EmptyWindow.Show();
    return 0;
}

// One line for each measure: name, ours, the yardstick of the same run, their ratio, the ratio allowed.
var measures = Assembly.GetExecutingAssembly().GetTypes()
    .Where(t => t is { IsAbstract: false } && t.IsAssignableTo(typeof(IMeasure)))
    .Select(t => (IMeasure)Activator.CreateInstance(t)!)
    .Where(m => args.Length == 0 ? !m.IsLong : args.Contains(m.Name))
    .OrderBy(m => m.Name, StringComparer.Ordinal);

var failed = 0;
foreach (var measure in measures)
{
    var (ours, yardstick) = measure.Run();
    var ratio = ours / yardstick;
    if (!(ratio <= measure.Allowed))
    {
        failed++;
    }

    Console.WriteLine(FormattableString.Invariant(
        $"{measure.Name}\t{ours:G4}\t{yardstick:G4}\t{ratio:F3}\t{measure.Allowed}"));
}

return failed == 0 ? 0 : 1;
