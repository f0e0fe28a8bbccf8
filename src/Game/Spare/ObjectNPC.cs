namespace Brimoth;

/// <summary>A figure that stands in a screen's template and now and then plays a gesture.</summary>
public sealed class ObjectNPC : Component, IPopupContent
{
    /// <summary>Plays the animation once; then the figure idles again.</summary>
    public void ChangeAnimation(string ani) => SpineAnimationSequence.Add(Node).Play(ani, CallbackAniComplete);

    public void PopupClosing(bool isAnimated) => SpineFadeEffect.Add(Node).FadeOut();

    private static void CallbackAniComplete(Node figure) => figure.GetBelow<Rig>()?.Play(UnitAnimation.Idle, loop: true);
}
