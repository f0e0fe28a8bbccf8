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

    protected void UpdateContentsFunctionIf(bool isAsked)
    {
        if (isAsked)
        {
            UpdateContentsFunction();
        }
    }

    protected abstract void AddBonuses(List<ContentsFunctionData> list);
}
