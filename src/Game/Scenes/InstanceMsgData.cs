/*
 * Runs a toast as a chain of callbacks that Open starts: the opening motion, the wait, the closing
 * motion, and then the destruction of the parent node, which takes the toast with it.
 */
namespace Brimoth;

/// <summary>The life of one toast: it opens, stays and closes.</summary>
public sealed class InstanceMsgData : Component
{
    private const int LeastWidth = 240;
    private const int Margins = 72;

    private float _duration = 1;

    public void Open(string msg, float duration, int offsetDepth)
    {
        _duration = duration;
        var label = Node.Require<UILabel>("Msg");
        label.Depth += offsetDepth;
        label.Text = msg;
        var background = Node.Require<UIWidget>("Background");
        background.Depth += offsetDepth;
        // A text 100 wide gives 172 and is raised to 240; one of 300 gives 372.
        background.Width = Math.Max(LeastWidth, (int)label.TextSize.X + Margins);
        AnimationSequence.Add(Node).PlaySequence("InstanceMsgOpen", callBackOpen);
    }

    public void callBackOpen(Node obj) => Invoke(CloseWaiting, _duration);

    private void CloseWaiting() => AnimationSequence.Add(Node).PlaySequence("InstanceMsgClose", callBackDestroy);

    public void callBackDestroy(Node obj) => obj.Parent?.Destroy();
}
