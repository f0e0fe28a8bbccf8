namespace Brimoth;

/// <summary>Greets what a cleared stage has opened, one thing after the other, while the player looks at the field.</summary>
public sealed class OpeningGreeter : KeptService<OpeningGreeter>
{
    /// <summary>The banner that begins the next stage comes first.</summary>
    private const float QuietSeconds = 0.7f;

    private readonly Queue<StageOpenings.Opening> _waiting = new();
    private float _quietTime;

    /// <summary>The next account has opened nothing yet.</summary>
    public static void Forget() => DestroyInstance();

    public void Add(int stageId)
    {
        foreach (var opening in StageOpenings.Of(stageId))
        {
            _waiting.Enqueue(opening);
        }
    }

    protected override void OnUpdate()
    {
        if (_waiting.Count == 0)
        {
            return;
        }

        var isQuiet = MainScene.CurrentBattle is { IsPlaying: true } battle && GlobalMenu.HasMenus(battle._designWorld)
            && !AutoStageMove.IsScreenOpen && !SceneDirector.Instance.IsChangeScene() && !SleepMode.IsAsleep;
        _quietTime = isQuiet ? _quietTime + Time.Delta : 0;
        if (_quietTime >= QuietSeconds)
        {
            _quietTime = 0;
            PopupManager.Open<PopupOpening>().InitPopup(_waiting.Dequeue());
        }
    }
}
