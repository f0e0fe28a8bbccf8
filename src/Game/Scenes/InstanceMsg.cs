using System.Numerics;

namespace Brimoth;

/// <summary>Short notices that come, stay for a moment and go by themselves, and are in nobody's way.</summary>
public sealed class InstanceMsg : Component
{
    private const int BaseDepth = 30000;

    /// <summary>Widgets that one notice has on top of each other.</summary>
    private const int DepthInterval = 3;

    private static InstanceMsg? _instance;
    private Node? _prefabInstanceMsg;

    public enum Position
    {
        Top = 0,
        Center = 1,
        Bottom = 2,
    }

    /// <summary>Those of the current scene.</summary>
    private static InstanceMsg Instance =>
        _instance.Alive() ? _instance : _instance = SceneDirector.GetRoot().AddChild(nameof(InstanceMsg)).Add<InstanceMsg>();

    public static void AddMsg(int languageID, Position pos = Position.Top, float duration = 1) =>
        AddMsg(TableManager.String(languageID), pos, duration);

    /// <param name="duration">Seconds between coming and going.</param>
    public static void AddMsg(string msg, Position pos = Position.Top, float duration = 1) => Instance.Show(msg, pos, duration);

    protected override void OnCreate()
    {
        _prefabInstanceMsg = ResManager.GetObject("Common/", "Prefab_InstanceMsg");
        Node.Add<UIPanel>().Depth = BaseDepth;
    }

    private void Show(string msg, Position pos, float duration)
    {
        if (_prefabInstanceMsg is null)
        {
            Log.Error($"Notices have no template: {msg}");
            return;
        }

        var offsetDepth = GetOffsetDepth();
        var holder = Node.AddChild(pos.ToString());
        holder.Position = new Vector3(0, pos switch { Position.Top => 236, Position.Bottom => -236, _ => 0 }, 0);
        var notice = holder.AddChild(_prefabInstanceMsg);
        notice.Name = "Msg";
        notice.Add<InstanceMsgData>().Open(msg, duration, offsetDepth);
    }

    /// <summary>Above the notice that came last.</summary>
    private int GetOffsetDepth() =>
        Node.Child(Node.ChildCount - 1)?.GetBelow<UISprite>() is { } last ? last.Depth + DepthInterval : 0;
}
