/*
 * Provides scenes and popups that note in Marks what the game calls on them, in order, so that
 * tests can compare the whole list. The derived popups add nothing but a name, by which their
 * template is found.
 */
namespace Brimoth.Game.Tests;

public sealed class OpenScene : SceneBase
{
    public List<string> Marks { get; } = [];

    public override void EnterScene() => Marks.Add("enter");

    public override void ExitScene() => Marks.Add("exit");

    public override void PauseScene() => Marks.Add("pause");

    public override void ResumeScene() => Marks.Add("resume");
}

/// <summary>A loading scene that never gets done by itself.</summary>
public sealed class StillLoadingScene : SceneBase
{
    public override bool AndroidBackButton() => false;
}

public class PopupRecorded : PopupBase
{
    public List<string> Marks { get; } = [];

    /// <summary>
    /// Notes the button before the base class acts on it, so the press comes before any closing it
    /// causes.
    /// </summary>
    public override bool Message(UIButton btn)
    {
        Marks.Add(btn.Node.Name);
        return base.Message(btn);
    }

    public override void PopupOpenCall() => Marks.Add("opened");

    public override void PopupCloseCall() => Marks.Add("closed");

    public override void UpdateNew() => Marks.Add("new");
}

public sealed class PopupFirst : PopupRecorded;

public sealed class PopupSecond : PopupRecorded;

public sealed class PopupThird : PopupRecorded;

public sealed class PopupNowhere : PopupRecorded;
