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

    /// <summary>What came while the game slept; the last ones are worth telling.</summary>
    private const int MaxMissed = 3;

    /// <summary>Beyond its duration, until a toast has come and gone.</summary>
    private const float MotionSeconds = 0.5f;

    private static readonly List<(string Msg, Position Pos, float Duration)> Missed = [];

    private Node _prefabInstanceMsg = null!;

    public enum Position
    {
        Top = 0,
        Center = 1,
        Bottom = 2,
    }

    public static void AddMsg(int languageID, Position pos = Position.Top, float duration = 1) =>
        AddMsg(Texts.Get(languageID), pos, duration);

    /// <summary>Shown at once, above the toasts that are still there; while the game sleeps it waits.</summary>
    public static void AddMsg(string msg, Position pos = Position.Top, float duration = 1)
    {
        if (!SleepMode.IsAsleep)
        {
            Instance.Show(msg, pos, duration);
            return;
        }

        Missed.RemoveAll(toast => toast.Msg == msg);
        Missed.Add((msg, pos, duration));
        if (Missed.Count > MaxMissed)
        {
            Missed.RemoveAt(0);
        }
    }

    /// <summary>One after the other, once the player has woken the game.</summary>
    public static void ShowMissed()
    {
        var delay = 0f;
        foreach (var (msg, pos, duration) in Missed)
        {
            Instance.Invoke(() => Instance.Show(msg, pos, duration), delay);
            delay += duration + MotionSeconds;
        }

        Missed.Clear();
    }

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
