using NoticeType = Brimoth.QuickNoticeInfo.NoticeType;

namespace Brimoth;

/// <summary>The area of a scene in which reached goals slide in. What finds no room is dropped.</summary>
public sealed class QuickNotice : Component
{
    private const int _maxShowRow = 2;
    private const float LayOutDelay = 0.1f;

    private static QuickNotice? _instance;

    private readonly List<(NoticeType Type, int Value)> _waiting = [];
    private UIGrid? _grid;

    /// <summary>Null between scenes.</summary>
    public static QuickNotice? Instance => _instance.Alive()
        ? _instance
        : _instance = SceneDirector.GetCurScene()?._root.AddTemplate("Common/", "Prefab_QuickNoticeRoot").Add<QuickNotice>();

    /// <summary>New toasts wait for <see cref="UnLock"/>.</summary>
    public bool _isLock { get; private set; }

    /// <summary>A story with its "Skip", or the banner that begins a fight.</summary>
    private static bool IsPlaceTaken => ScenarioManager.IsPlaying || MainScene.CurrentBattle is { HasBegun: false };

    /// <summary>Toasts lie over the whole top bar, and a little beyond.</summary>
    public bool IsFull => Grid.Node.ChildCount == _maxShowRow;

    private UIGrid Grid => _grid ??= Node.Require<UIGrid>("Grid");

    /// <summary>Only the main scene shows it.</summary>
    public static void AddAchievement(int achievementId)
    {
        if (SceneDirector.GetCurScene() is not MainScene)
        {
            Instance?.Lock();
        }

        Instance?.Add(NoticeType.Achievement, achievementId);
    }

    public static void Remove(Node toast)
    {
        toast.Destroy();
        if (Instance is { } notices)
        {
            notices.Invoke(notices.RefreshPosition, LayOutDelay);
        }
    }

    public void Lock()
    {
        _isLock = true;
        PutBack();
    }

    public void UnLock()
    {
        _isLock = false;
        ShowWaiting();
    }

    /// <param name="value">The id of a mission's row, or of an achievement.</param>
    public void Add(NoticeType type, int value = 0)
    {
        if (_isLock || IsPlaceTaken)
        {
            _waiting.Add((type, value));
        }
        else if (!IsFull)
        {
            var toast = type switch
            {
                NoticeType.Mission => Grid.Node.AddTemplate("Prefab/Object/Event/", "Prefab_MissionQuickNotice"),
                NoticeType.Guide => Grid.Node.AddTemplate("Prefab/Object/", "Prefab_GuideQuickNotice"),
                _ => Grid.Node.AddTemplate("Prefab/Object/", "Prefab_AchievementQuickNotice"),
            };
            toast.Add<QuickNoticeInfo>().InitInfo(type, value);
            RefreshPosition();
        }
    }

    public void RefreshPosition()
    {
        Grid.Reposition();
        Node.Require<UIPanel>().Enabled = Grid.Node.ChildCount > 0;
    }

    protected override void OnUpdate()
    {
        if (IsPlaceTaken)
        {
            if (Grid.Node.ChildCount > 0)
            {
                PutBack();
            }
        }
        else if (!_isLock)
        {
            ShowWaiting();
        }
    }

    private void ShowWaiting()
    {
        if (_waiting.Count > 0)
        {
            var waiting = _waiting.ToList();
            _waiting.Clear();
            waiting.ForEach(notice => Add(notice.Type, notice.Value));
        }
    }

    /// <summary>A win that brings a story has its toasts a moment before.</summary>
    private void PutBack()
    {
        foreach (var toast in Grid.Node.Children.ToList())
        {
            _waiting.Add(toast.Require<QuickNoticeInfo>().Notice);
            toast.Destroy();
        }
    }

    protected override void OnCreate() => Node.Name = nameof(QuickNotice);
}
