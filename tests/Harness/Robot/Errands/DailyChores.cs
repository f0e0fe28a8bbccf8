namespace Brimoth.Harness;

/// <summary>Remembers what an errand does only once a day.</summary>
internal sealed class DailyChores(HeadlessGame game)
{
    private readonly Dictionary<int, DateTime> _lastDays = [];

    /// <summary>True for the first call of the day with that id.</summary>
    public bool TryBegin(int id = 0)
    {
        var isNew = _lastDays.GetValueOrDefault(id) != game.Now.Date;
        _lastDays[id] = game.Now.Date;
        return isNew;
    }
}
