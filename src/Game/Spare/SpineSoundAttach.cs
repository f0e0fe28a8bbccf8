/*
 * Listens to the rig on its own node and plays a sound for each event named "Sound_Key".
 */
namespace Brimoth;

/// <summary>Plays the sounds that the animations of its figure call for.</summary>
public sealed class SpineSoundAttach : Component
{
    protected override void OnCreate()
    {
        if (Node.Get<Rig>() is { } rig)
        {
            // Removing the handler first keeps it from being subscribed twice.
            rig.Raised -= EventAnimation;
            rig.Raised += EventAnimation;
        }
    }

    public void EventAnimation(Rig rig, RigEvent raised)
    {
        if (raised.Name != "Sound_Key")
        {
            return;
        }

        // The text "Hit" is looked up as SE___Hit; a text without such a member is played by its
        // plain name.
        if (Enum.TryParse<Sound>("SE___" + raised.Text, out var sound))
        {
            SoundManager.Instance.PlaySE(sound);
        }
        else
        {
            SoundManager.Instance.PlaySE(raised.Text);
        }
    }
}
