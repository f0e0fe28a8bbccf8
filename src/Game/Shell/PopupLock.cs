namespace Brimoth;

/// <summary>Takes all presses for a while, unseen.</summary>
public sealed class PopupLock : PopupBase
{
    private float _autoCloseTime;

    /// <summary>0 stays until it is closed. One that is open already stays as it is.</summary>
    public static void Show(float autoCloseTime)
    {
        if (!PopupManager.IsOpen<PopupLock>())
        {
            PopupManager.Instance.Show<PopupLock>(PopupManager.PopupAnimation.Open)?.InitPopup(autoCloseTime);
        }
    }

    public static new void Close() => PopupManager.Instance.Close<PopupLock>(PopupManager.PopupAnimation.Close);

    public void InitPopup(float autoCloseTime)
    {
        if (PopupManager.GetBackdrop(Node) is { } backdrop)
        {
            backdrop.Alpha = 0;
        }

        _autoCloseTime = autoCloseTime;
    }

    private void ClosePopup() => base.Close();

    protected override void OnUpdate()
    {
        if (_autoCloseTime > 0 && (_autoCloseTime -= Time.Delta) <= 0)
        {
            _autoCloseTime = 0;
            Invoke(ClosePopup, 0.1f);
        }
    }
}
