/*
 * Runs the measures named on the command line, or all but the long ones, and prints a line for
 * each. The exit code is 1 when a ratio is above what its measure allows and 2 for an unknown
 * name. Two special arguments turn the process into a helper instead.
 */
using Brimoth.Bench;

if (args is [EmptyWindow.Argument])
{
    EmptyWindow.Show();
    return 0;
}

if (args is [VisitsMeasure.Argument, var seed])
{
    VisitsMeasure.PlayAlone(seed);
    return 0;
}

// The command "bench" says how it is called.
Timing.IsDryRun = args is ["--dry-run", ..];
var names = Timing.IsDryRun ? args[1..] : args;
var all = Implementations.Of<IMeasure>().ToList();
if (names.Except(all.Select(measure => measure.Name)).FirstOrDefault() is { } unknown)
{
    Console.Error.WriteLine($"There is no measure \"{unknown}\", only: {string.Join(' ', all.Select(measure => measure.Name))}");
    return 2;
}

if (Timing.IsDryRun)
{
    // The details that measures write there mean nothing after so short a run.
    Console.SetError(TextWriter.Null);
}

var hasFailed = false;
foreach (var measure in all.Where(measure => names.Length > 0 ? names.Contains(measure.Name) : Timing.IsDryRun || !measure.IsLong))
{
    var (ours, yardstick) = measure.Run();
    var ratio = ours / yardstick;
    // Written as a negation so that NaN, as from 0 / 0, counts as failed.
    hasFailed |= !Timing.IsDryRun && !(ratio <= measure.Allowed);
    var result = Timing.IsDryRun ? "runs" : $"{ours:G4}\t{yardstick:G4}\t{ratio:F3}\t{measure.Allowed}";
    Console.WriteLine($"{measure.Name}\t{result}");
}

return hasFailed ? 1 : 0;
