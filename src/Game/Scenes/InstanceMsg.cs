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

    private Node _prefabInstanceMsg = null!;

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
        _prefabInstanceMsg = ResManager.RequireObject("Common/", "Prefab_InstanceMsg");
    }

    private void Show(string msg, Position pos, float duration)
    {
        var depth = GetOffsetDepth();
        var holder = Node.AddChild(pos.ToString());
        holder.Position = new Vector3(0, pos switch { Position.Top => Offset, Position.Bottom => -Offset, _ => 0 }, 0);
        var toast = holder.AddChild(_prefabInstanceMsg);
        toast.Name = "Msg";
        toast.Add<InstanceMsgData>().Open(msg, duration, depth);
        SoundManager.Instance.PlaySE("UI_Toast");
    }
}
