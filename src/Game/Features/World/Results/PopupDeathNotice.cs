namespace Brimoth;

/// <summary>The hero has fallen in a fight that goes on without him. He rises when this closes. It makes way for the menu list.</summary>
public sealed class PopupDeathNotice : PopupResultBase
{
    private const int RisesInText = 22103;

    private Node _content = null!;

    public void InitPopup(BattleData battleData)
    {
        (_battleData, _content) = (battleData, Node.Require("AniRoot"));
        StartCountdown("AniRoot/CountLabel", RisesInText);
    }

    protected override void OnUpdate() => _content.SetActive(!AttachTopUI.IsListOpen);

    protected override void Next() => AutoStageMove.Instance.AfterDeath(_battleData);
}
