using System.Collections;

namespace Brimoth;

/// <summary>Turns holding a button into one call. It costs nothing while no button is held.</summary>
public static class LongPress
{
    public const float Seconds = 0.6f;

    /// <summary>
    /// A routine to start with the press and to stop with its release. A press that starts to scroll is no long press
    /// any more; one that became a long press is no click.
    /// </summary>
    public static IEnumerator Watch(UIButton button, UIDragScrollView? drag, float seconds, Action longPress)
    {
        var held = 0f;
        while (held < seconds)
        {
            yield return null;
            if (drag.Alive() && (drag.ScrollView ?? drag.Node.GetAbove<UIScrollView>()) is { IsDragging: true })
            {
                yield break;
            }

            held = button.IsPressed ? held + Time.Delta : 0;
        }

        DropClick(button);
        longPress();
    }

    /// <summary>The press that holds this button ends without a click.</summary>
    public static void DropClick(UIButton button)
    {
        foreach (var touch in App.Current.Input.Touches)
        {
            if (touch.Pressed == button.Node)
            {
                touch.IsClickDropped = true;
            }
        }
    }
}
