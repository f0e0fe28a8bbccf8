namespace Brimoth;

/// <summary>A tab of the skill screen.</summary>
public abstract class SkillViewBase : Component
{
    public enum AckState
    {
        LearnSkill,
        LevelUpSkill,
        FameUpSkill,
        EquipSkill,
        ChangePresetName,
        LevelUpMastery,
    }

    /// <summary>The tabs share it.</summary>
    protected CurrencyBar Currencies => Node.Parent!.Require<CurrencyBar>("MoneyPosition");

    public abstract void Init();

    public abstract void EnterView();

    public virtual void ExitView() { }

    public abstract void UpdateView();

    public virtual void UpdateNew() { }

    /// <summary>Lets the tab close something of its own first; true when it did, and the screen stays.</summary>
    public abstract bool IsClose();

    /// <summary>True while the tab must not be left.</summary>
    public virtual bool IsChangeFilter() => false;

    public abstract void Ack(AckState state, int id);
}
