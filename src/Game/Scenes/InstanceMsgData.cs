namespace Brimoth;

/// <summary>The life of one notice.</summary>
public sealed class InstanceMsgData : Component
{
    private float _duration = 1;

    public void Open(string msg, float duration, int offsetDepth)
    {
        _duration = duration;
        foreach (var widget in Node.AllBelow<UIWidget>())
        {
            widget.Depth += offsetDepth;
        }

        if (Node.Child("Msg")?.Get<UILabel>() is { } label)
        {
            label.Text = msg;
        }

        AnimationSequence.Add(Node).PlaySequence("InstanceMsgOpen", _ => Invoke(nameof(CloseWaiting), _duration));
    }

    private void CloseWaiting() => AnimationSequence.Add(Node).PlaySequence("InstanceMsgClose", node => node.Parent!.Destroy());
}
