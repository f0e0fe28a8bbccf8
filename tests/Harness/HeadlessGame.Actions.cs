using System.Numerics;

namespace Brimoth.Harness;

/// <summary>
/// What a player does. A path is the end of a node's path, as <see cref="Driver.Find"/> takes it. Each action waits until its node can
/// be pressed, scrolls to it, and then lets the game <see cref="Settle"/>.
/// </summary>
public sealed partial class HeadlessGame
{
    private const float ReachSeconds = 5;
    private const int MaxNotices = 20;

    /// <summary>Longer than the motion of a popup, and than the guard between two calls of a kind.</summary>
    private const float SettleSeconds = 0.45f;

    /// <summary>Longer than three tries of a call.</summary>
    private const float AnswerSeconds = 60;

    /// <summary>Waits for the answers to all calls, and for what moves after them.</summary>
    public void Settle()
    {
        WaitForAnswers();
        Wait(SettleSeconds);
        WaitForAnswers();
    }

    /// <summary>Waits and draws meanwhile: particles move only in frames that are drawn.</summary>
    public void Watch(float seconds)
    {
        App.Draws = true;
        Wait(seconds);
    }

    public void Press(string path) => Press(Reach(path));

    public void Press(Node node)
    {
        Tap(node);
        Settle();
    }

    /// <summary>Presses one after the other: a way through screens.</summary>
    public void Press(params ReadOnlySpan<string> paths)
    {
        foreach (var path in paths)
        {
            Press(path);
        }
    }

    /// <summary>Presses and goes on at once: for hasty presses, and to look at the screen while a call is under way.</summary>
    public void Tap(string path) => Tap(Reach(path));

    public void Tap(Node node) => Driver.Press(Reach(() => node, $"{node}"));

    /// <summary>Five quick taps at one place, whatever comes up there meanwhile: what impatient players do.</summary>
    /// <param name="offset">From the middle of the node: x to the right, y down.</param>
    public void Hammer(string path, Vector2 offset = default)
    {
        var point = Driver.PointOf(Reach(path)) + offset;
        for (var i = 0; i < 5; i++)
        {
            Driver.Tap(point);
            Wait(0.35f);
        }

        Settle();
    }

    /// <param name="meanwhile">Runs after that time, while the button is still down; its presses are those of a second finger.</param>
    public void Hold(string path, float seconds, Action? meanwhile = null)
    {
        Driver.Hold(Reach(path), seconds, meanwhile);
        Settle();
    }

    /// <summary>Drags from the middle of a node, x to the right, y up.</summary>
    public void Drag(string path, Vector2 by) => Drag(Reach(path), by);

    public void Drag(Node node, Vector2 by)
    {
        Driver.Drag(node, by);
        Settle();
    }

    public void DragOnto(Node node, Node target) => Drag(node, (ToFrame(target) - ToFrame(node)) * new Vector2(1, -1));

    /// <summary>Replaces the text of an input; with <paramref name="submit"/> the enter key follows.</summary>
    public void Type(string path, string text, bool submit = false)
    {
        var input = Reach(path);
        input.Require<UIInput>().Value = "";
        Tap(input);
        Driver.Type(text);
        if (submit)
        {
            Driver.Press(Key.Enter);
        }

        Settle();
    }

    /// <summary>The back key.</summary>
    public void Back()
    {
        Driver.Press(Key.Escape);
        Settle();
    }

    /// <summary>Sits through the advertisement that a press has asked for.</summary>
    public void WatchAd()
    {
        Until(() => App.Root.GetBelow<AdBreak>() is not null, "an advertisement runs", ReachSeconds);
        Wait(AdBreak.Seconds);
        Press("Continue");
    }

    /// <summary>Opens a popup without the way to it.</summary>
    public T Open<T>(Action<T>? init = null) where T : PopupBase
    {
        var popup = PopupManager.Open<T>();
        init?.Invoke(popup);
        Settle();
        return popup;
    }

    /// <summary>Closes all boxes and popups, and those that follow them.</summary>
    public void CloseAll()
    {
        for (var round = 0; round < MaxNotices && (PopupManager.Instance.CheckOpenPopup() || Box is not null); round++)
        {
            MsgBox.Instance.CloseTopMsg();
            PopupManager.Instance.CloseAllPopup();
            Settle();
        }
    }

    /// <summary>Sends a call as a screen would, and gives its answer once that is applied, whatever its result code.</summary>
    public TAck Send<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq>? fill = null)
        where TReq : ReqParam, new() where TAck : AckParam, new()
    {
        TAck? answer = null;
        call._callBack += _ => answer = call.GetAck();
        CheckRequestSpanTime.CheckDicClear();
        call.Send(fill);
        Until(() => call.IsDestroyed, $"{call.GetType().Name} has ended", AnswerSeconds);
        return answer ?? throw new DriverException($"{call.GetType().Name} got no answer.", App);
    }

    /// <summary>The same for a call that must succeed.</summary>
    public TAck Succeed<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq>? fill = null)
        where TReq : ReqParam, new() where TAck : AckParam, new() =>
        Send(call, fill) is var answer && answer._result == WWWData.STATE.STATE_SUCCESS
            ? answer
            : throw new DriverException($"{call.GetType().Name} was refused: {answer._result} {answer._resultValue}", App);

    /// <summary>Clears the stages of its world up to that one, and tells the open screens as a win behind them would.</summary>
    public void ClearUpTo(int stageId)
    {
        var stage = TableManager.Require<DesignStage>().Require(stageId);
        Change(call => call.ClearStages(stage._worldId, upTo: stage._stage));
        Succeed(WebConnector.Add<WWWGetStage>());
        MainScene.InvokeUpdateNew();
        Settle();
    }

    /// <summary>Scrolls to a node if need be. False while it is covered.</summary>
    public bool TryReach(Node node) => Driver.CanPress(node) || (ScrollTo(node) && Driver.CanPress(node));

    private void WaitForAnswers() => Until(() => Network.IsDown || WebConnector.GetClearState(), "all calls are answered", AnswerSeconds);

    private Node Reach(string path) => Reach(() => Driver.Find(path), path);

    /// <summary>A node that stays covered is returned all the same: the press on it tells what lies above.</summary>
    private Node Reach(Func<Node?> find, string name)
    {
        for (var frame = 0; frame < ReachSeconds * FramesPerSecond; frame++)
        {
            if (find() is { } node && TryReach(node))
            {
                return node;
            }

            Step();
        }

        return find() ?? throw new DriverException($"{name} is not shown.", App);
    }

    private static bool ScrollTo(Node node)
    {
        if (node.Parent?.GetAbove<UIScrollView>() is not { CanMove: true } view)
        {
            return false;
        }

        // The button of a tab has no picture of its own.
        var area = node.Bounds(relativeTo: view.Node) is { Width: > 0 } own ? own : node.Parent.Bounds(relativeTo: view.Node);
        view.MoveBy(view.OffsetInside(area));
        return true;
    }

    private Vector2 ToFrame(Node node) => App.Cameras.For(node.Layer).ToFrame(node.ToWorld(default));
}
