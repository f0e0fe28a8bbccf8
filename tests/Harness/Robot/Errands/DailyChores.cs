namespace Brimoth.Harness;

/// <summary>Remembers what an errand does only once a day.</summary>
internal sealed class DailyChores(HeadlessGame game)
{
    private readonly Dictionary<int, DateTime> _lastDays = [];

    public bool IsDue(int id = 0) => _lastDays.GetValueOrDefault(id) != game.Now.Date;

    /// <param name="chore">False when a result or a change of scene came in between: then it stays due.</param>
    public void Do(Func<bool> chore, int id = 0)
    {
        if (IsDue(id) && chore())
        {
            _lastDays[id] = game.Now.Date;
        }
    }
}
