using System.Collections;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// Base of every screen: a class named Popup and a name, on a copy of the template "Prefab_Popup_" and that name. Each
/// has an InitPopup of its own, which the caller of <see cref="PopupManager.Open{T}"/> calls.
/// </summary>
public abstract class PopupBase : Component
{
    /// <summary>Where a popup waits, out of sight, for the frame in which it opens.</summary>
    internal static readonly Vector3 OffScreen = new(0, 5000, 0);

    private Vector3 _orgPos;

    [NotCopied]
    private Routine? _opening;

    // ---- What a screen does

    /// <summary>It plays something and hides its buttons meanwhile: the back key must not offer to quit.</summary>
    public virtual bool IsBusy => false;

    /// <summary>Any button of the popup was clicked. False when the popup doesn't know it, which is logged.</summary>
    public virtual bool Message(UIButton btn)
    {
        Close();
        return true;
    }

    /// <summary>The opening motion is over, or there was none.</summary>
    public virtual void PopupOpenCall() { }

    /// <summary>Right before the popup is destroyed, whatever closed it.</summary>
    public virtual void PopupCloseCall() { }

    public virtual void UpdateNew() { }

    public virtual void UpdateCurrency()
    {
        foreach (var widget in Node.AllBelow<ICurrencyWidget>())
        {
            widget.UpdateCurrency();
        }
    }

    public virtual void UpdateItem() { }

    public virtual void UpdateItemAll() { }

    public virtual void UpdateCharacter() { }

    public virtual void UpdateEventBuff() { }

    // ---- Opening and closing

    /// <summary>Closes with the usual motion.</summary>
    public void Close() => PopupManager.Instance.Close(Node, PopupManager.PopupAnimation.Close);

    public void OpenAnimation(PopupManager.PopupAnimation openAnimation) => Open(openAnimation.ToString(), hasSound: true);

    /// <summary>Opens with a motion of the popup's own.</summary>
    public void OpenAnimation(string clip) => Open(clip, hasSound: false);

    public void OpenAnimationAnd(Node popup) => SendPopupOpenCall();

    public void SendPopupOpenCall() => PopupOpenCall();

    public void SendPopupCloseCall()
    {
        SceneDirector.GetCurScene()?.PopupClosed();
        PopupCloseCall();
    }

    /// <summary>It closes in the very frame in which it opened.</summary>
    internal void StopOpening() => _opening?.Stop();

    private void Open(string clip, bool hasSound)
    {
        _orgPos = Node.Position;
        Node.Position = OffScreen;
        _opening = StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return null;
            Node.Position = _orgPos;
            if (hasSound)
            {
                SoundManager.Instance.PlaySE(Sound.SE___UI_PopupOpen);
            }

            // The screen has begun a sequence of its own in the meantime; replacing it would lose its end.
            if (Node.Get<AnimationSequence>() is { IsPlaying: true })
            {
                SendPopupOpenCall();
                yield break;
            }

            AnimationSequence.Add(Node).PlaySequence(clip, OpenAnimationAnd);
        }
    }
}
