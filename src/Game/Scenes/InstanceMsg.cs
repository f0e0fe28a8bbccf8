using System.Numerics;

namespace Brimoth;

/// <summary>Toasts: short notices that go away by themselves and take no press. They belong to their scene.</summary>
public sealed class InstanceMsg : SceneService<InstanceMsg>
{
    private const int BaseDepth = 30000;

    /// <summary>A toast has a background and a text.</summary>
    private const int DepthStep = 3;

    /// <summary>How far the upper and the lower toasts are from the middle.</summary>
    private const float Offset = 236;

    private Node? _prefabInstanceMsg;

    public enum Position
    {
        Top = 0,
        Center = 1,
        Bottom = 2,
    }

    public static void AddMsg(int languageID, Position pos = Position.Top, float duration = 1) =>
        AddMsg(Texts.Get(languageID), pos, duration);

    /// <summary>Shown at once, above the toasts that are still there.</summary>
    public static void AddMsg(string msg, Position pos = Position.Top, float duration = 1) => Instance.Show(msg, pos, duration);

    /// <summary>Above everything of the latest toast.</summary>
    public int GetOffsetDepth() =>
        Node.ChildCount > 0 ? (Node.Children[^1].GetBelow<UISprite>()?.Depth ?? 0) + DepthStep : 0;

    protected override void OnCreate()
    {
        Node.Add<UIPanel>().Depth = BaseDepth;
        _prefabInstanceMsg = ResManager.GetObject("Common/", "Prefab_InstanceMsg");
    }

    private void Show(string msg, Position pos, float duration)
    {
        if (_prefabInstanceMsg is null)
        {
            Log.Error($"There is no template for toasts: {msg}");
            return;
        }

        var depth = GetOffsetDepth();
        var holder = Node.AddChild(pos.ToString());
        holder.Position = new Vector3(0, pos switch { Position.Top => Offset, Position.Bottom => -Offset, _ => 0 }, 0);
        var toast = holder.AddChild(_prefabInstanceMsg);
        toast.Name = "Msg";
        toast.Add<InstanceMsgData>().Open(msg, duration, depth);
    }
}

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

    public void callBackOpen(Node obj) => Invoke(nameof(CloseWaiting), _duration);

    public void CloseWaiting() => AnimationSequence.Add(Node).PlaySequence("InstanceMsgClose", callBackDestroy);

    public void callBackDestroy(Node obj) => obj.Parent?.Destroy();
}
