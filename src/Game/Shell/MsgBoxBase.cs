using System.Collections;
using System.Numerics;

namespace Brimoth;

/// <summary>Opens a box: out of sight for one frame, then with its motion.</summary>
public sealed class MsgBoxBase : Component
{
    public void OpenAnimation(MsgBox.PopupAnimation openAnimation)
    {
        Node.Position = PopupBase.OffScreen;
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return null;
            Node.Position = Vector3.Zero;
            Node.Get<ClipPlayer>()?.Play(openAnimation.ToString());
            SoundManager.Instance.PlaySE(Sound.SE___UI_PopupOpen);
        }
    }
}
