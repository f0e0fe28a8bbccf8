namespace Brimoth;

/// <summary>An effect of a screen: made once at its anchor, drawn above the whole screen, played again and again.</summary>
public sealed class AnchoredEffect : Component
{
    private const int AboveScreen = 20;
    private const float Seconds = 2;

    /// <summary>A hold asks for its effect every frame; restarted so often, it would never get beyond its first one.</summary>
    private const float RestartSeconds = 0.25f;

    /// <summary>What comes again so soon is held.</summary>
    private const float HoldSeconds = 0.6f;

    /// <summary>A hold plays these half tones above the recorded one in turn, since the same sound four times a second would annoy.</summary>
    private static readonly int[] HeldTones = [0, 2, 4, 7, 9, 12, 9, 7, 4, 2];

    private float _age;
    private int _repeats;

    /// <param name="template">Such as "Prefab_RelicLvUpEffect".</param>
    public static void Play(Node anchor, string template, string folder = "FxData/UIFX/")
    {
        var effect = anchor.Child(template)?.Get<AnchoredEffect>() ?? Create(anchor, template, folder);
        if (!effect.Node.ActiveSelf || effect._age >= RestartSeconds)
        {
            effect._repeats = effect._age < HoldSeconds ? effect._repeats + 1 : 0;
            effect._age = 0;
            var pitch = MathF.Pow(2, HeldTones[effect._repeats % HeldTones.Length] / 12f);
            effect.Node.AllBelow<AudioSource>().ForEach(source => source.Pitch = pitch);
            ResManager.UpdateSoundVolume(effect.Node);
            effect.Node.SetActive(false);
            effect.Node.SetActive(true);
        }
    }

    /// <summary>Hides all effects at that anchor, as when the screen turns to another thing.</summary>
    public static void Stop(Node anchor) => anchor.AllBelow<AnchoredEffect>().ForEach(effect => effect.Node.SetActive(false));

    protected override void OnUpdate()
    {
        _age += Time.Delta;
        if (_age >= Seconds)
        {
            Node.SetActive(false);
        }
    }

    private static AnchoredEffect Create(Node anchor, string template, string folder)
    {
        var node = anchor.AddTemplate(folder, template);
        var screen = anchor.GetAbove<PopupBase>()?.Node ?? anchor.GetAbove<UIPanel>()?.Node;
        var target = screen?.AllBelow<UIWidget>(activeOnly: true).Find(widget => widget.DrawNumber is not null) ?? anchor.GetAbove<UIWidget>();
        TargetRenderQChanger.BuildTargetRenderQ(node, target, AboveScreen);
        return node.Add<AnchoredEffect>();
    }
}
