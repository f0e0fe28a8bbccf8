namespace Brimoth;

/// <summary>One step of an access event, on a <see cref="GoalRow"/>.</summary>
public abstract class EventAccessRow : Component
{
    private const int NotYetText = 825005;

    protected GoalRow Goal => Node.Require<GoalRow>();

    /// <param name="number">Its place among the steps, from 1.</param>
    public virtual void Init(EventAccess.Data step, int number)
    {
        Node.Name = $"Step{step._idx}";
        Goal.Rewards.Show(step.GetRewards());
    }

    public virtual void ShowState(EventAccess.Data step, Action<UIButton> claim)
    {
        Goal.SetState(step.GetState(), claim);
        if (!step._isComplete)
        {
            Goal.Button.Caption = Texts.Get(NotYetText);
        }
    }
}
