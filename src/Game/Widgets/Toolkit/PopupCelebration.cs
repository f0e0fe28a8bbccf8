namespace Brimoth;

/// <summary>
/// Base of the popups that announce a gain. Their template is "Common/Celebration", which fills the screen with rays and
/// confetti, or "Common/Notice", a banner that lets the game go on.
/// </summary>
public abstract class PopupCelebration : PopupBase
{
    private const float HurriedSpeed = 4;

    /// <summary>The parent of the card, figure or picture in the middle.</summary>
    protected Node Subject => Node.Require("AniRoot/Subject");

    /// <summary>While the gain is still hidden, as in a box that shakes, a press only hurries the motion.</summary>
    public override bool Message(UIButton btn)
    {
        if (Node.Path("AniRoot/Subject")?.Scale.X == 0 && Node.Get<ClipPlayer>()?.Playing is { } motion)
        {
            motion.Speed = HurriedSpeed;
            return true;
        }

        return base.Message(btn);
    }

    /// <summary>Plays the motion, and stays until a press.</summary>
    protected void Celebrate(string caption, string detail = "") => Play(caption, detail, _ => { });

    /// <summary>Plays the motion, and closes at its end unless a press comes first.</summary>
    protected void CelebrateAndClose(string caption, string detail = "") => Play(caption, detail, _ => Close());

    /// <summary>Plays the motion, and leaves to <paramref name="ended"/> what follows.</summary>
    protected void Play(string caption, string detail, Action<Node> ended)
    {
        Node.SetText("AniRoot/Caption", caption);
        Node.SetText("AniRoot/Detail", detail);
        AnimationSequence.AddAuto(Node, ended);
    }
}
