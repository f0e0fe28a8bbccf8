namespace Brimoth;

/// <summary>A part of the player's state that gives stat bonuses. Its list is rebuilt when its records change.</summary>
public abstract class BonusSource
{
    /// <summary>One list for the source's whole life.</summary>
    public readonly List<ContentsFunctionData> _contentsFunctionData = [];

    public virtual List<ContentsFunctionData> GetContentsFunctionList() => _contentsFunctionData;

    public void UpdateContentsFunction()
    {
        _contentsFunctionData.Clear();
        AddBonuses(_contentsFunctionData);
        Global.Instance._isCalcContentsFunction = true;
    }

    protected abstract void AddBonuses(List<ContentsFunctionData> list);
}

/// <summary>The one source of its kind. It lives as long as the program; each login replaces its records.</summary>
public abstract class BonusManager<T> : BonusSource where T : BonusManager<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= new T();
}

/// <summary>A source that has no manager: its bonuses come straight from the records that the login brought.</summary>
internal sealed class LoadedSource(Action<List<ContentsFunctionData>> add) : BonusSource
{
    protected override void AddBonuses(List<ContentsFunctionData> list) => add(list);
}
