using System.Numerics;

namespace Brimoth;

/// <summary>
/// A banner in which an announcement of the server rolls by, a few times, before the next one follows. It outlives the
/// scenes.
/// </summary>
public sealed class NoticeMsg : Component
{
    private const float PauseSeconds = 0.1f;
    private const int Overhang = 10;

    private static NoticeMsg? _instance;

    private readonly Queue<NoticeInfo> _workQueue = [];
    private NoticeInfo? _workData;
    private Node _noticeObj = null!;
    private UILabel _msg = null!;
    private float _widthHalf;
    private int _showCount;

    public static NoticeMsg Instance => _instance.Alive()
        ? _instance
        : _instance = SceneBase.AddUIRoot(Engine.App.Current.Kept, "Notice", Layers.UI).Add<NoticeMsg>();

    public static void Add(List<NoticeInfo> list) => list.ForEach(Instance.Add);

    /// <summary>The server sends them again in the new language.</summary>
    public static void Forget() => _instance?.Node.Destroy();

    /// <summary>Every answer lists all active notices, so one that is queued or showing is skipped.</summary>
    public void Add(NoticeInfo notice)
    {
        if (_workData?._idx != notice._idx && _workQueue.All(waiting => waiting._idx != notice._idx))
        {
            _workQueue.Enqueue(notice);
        }
    }

    protected override void OnCreate()
    {
        _noticeObj = Node.AddTemplate("Common/", "Prefab_NoticeMsg");
        _noticeObj.Name = "NoticeMsg";
        var screenWidth = SceneDirector.GetLetterBox() is { _isHorizontal: true } box ? box.GetLetterBoxActiveSize() : Define.SCREEN_WIDTH;
        var width = screenWidth + Overhang;
        _widthHalf = width / 2f;
        _noticeObj.Require<UIWidget>("Background").Width = width;
        _msg = _noticeObj.Require<UILabel>("Background/Msg");
        HideNotice();
    }

    protected override void OnUpdate()
    {
        if (_workData is null && _workQueue.TryDequeue(out _workData))
        {
            ShowNotice(_workData);
        }
    }

    public void ShowNotice(NoticeInfo notice)
    {
        _noticeObj.SetActive(true);
        _showCount = TableManager.GameConfig("rollingNoticeCount", 2);
        _msg.Fit = TextFit.Resize;
        _msg.Text = notice._msg;
        Roll();
    }

    private void Roll()
    {
        var tween = TweenPosition.Begin(
            _msg.Node,
            TableManager.GameConfig("rollingNoticeDuration", 15f),
            new Vector3(_widthHalf, 0, 0),
            new Vector3(-(_widthHalf + _msg.Width), 0, 0),
            Easing.Linear);
        tween.Finished = _ => Finish();
    }

    /// <summary>The text has rolled through once.</summary>
    public void Finish() => Invoke(--_showCount > 0 ? Rewind : Hide, PauseSeconds);

    public void Rewind()
    {
        if (_msg.IsRunning)
        {
            Roll();
        }
    }

    public void Hide()
    {
        _workData = null;
        HideNotice();
    }

    public void HideNotice() => _noticeObj.SetActive(false);
}
