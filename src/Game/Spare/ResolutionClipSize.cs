namespace Brimoth;

/// <summary>Stretches the clip region of its panel over the room that the letterbox found, once.</summary>
public sealed class ResolutionClipSize : Component
{
    public bool _ignore;
    public Type _type;

    public enum Type
    {
        Normal,

        /// <summary>Only on screens wider than the frame.</summary>
        Horizontal,

        /// <summary>Only on screens taller than the frame.</summary>
        Vertical,
    }

    protected override void OnCreate()
    {
        Resolution();
        Invoke(Destroy, 0);
    }

    public void Resolution()
    {
        if (_ignore || SceneDirector.GetLetterBox() is not { _isLetterBox: true } box
            || Node.Get<UIPanel>() is not { ClipRegion: { } clip } panel)
        {
            return;
        }

        if (box._isHorizontal && _type != Type.Vertical)
        {
            panel.ClipRegion = clip with { Z = clip.Z * box._uiAspect };
        }
        else if (!box._isHorizontal && _type != Type.Horizontal)
        {
            panel.ClipRegion = clip with { W = clip.W * box._uiAspect };
        }
    }
}
