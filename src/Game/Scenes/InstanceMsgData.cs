namespace Brimoth;

/// <summary>The life of one toast: it opens, stays and closes.</summary>
public sealed class InstanceMsgData : Component
{
    private float _duration = 1;

    public void Open(string msg, float duration, int offsetDepth)
    {
        _duration = duration;
        Node.Require<UIWidget>("Background").Depth += offsetDepth;
        var label = Node.Require<UILabel>("Msg");
        label.Depth += offsetDepth;
        label.Text = msg;
        AnimationSequence.Add(Node).PlaySequence("InstanceMsgOpen", callBackOpen);
    }

    public void callBackOpen(Node obj) => Invoke(CloseWaiting, _duration);

    private void CloseWaiting() => AnimationSequence.Add(Node).PlaySequence("InstanceMsgClose", callBackDestroy);

    public void callBackDestroy(Node obj) => obj.Parent?.Destroy();
}
