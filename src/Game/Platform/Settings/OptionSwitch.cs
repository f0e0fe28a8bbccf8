using OptionType = Brimoth.Option.OptionType;

namespace Brimoth;

/// <summary>A switch of the settings screen.</summary>
/// <param name="Row">The name of its row.</param>
/// <param name="Apply">For what must follow at once; the others are read where they count.</param>
public sealed record OptionSwitch(string Row, OptionType Type, bool Default = true, Action<bool>? Apply = null)
{
    public static IReadOnlyList<OptionSwitch> All { get; } =
    [
        new("Music", OptionType.EnableMusic, Apply: EnableMusic),
        new("SFX", OptionType.EnableSFX, Apply: EnableSFX),
        new("ScreenShaking", OptionType.EnableScreenShaking),
        new("Effect", OptionType.EnableEffect),
        new("DamageFont", OptionType.EnableDamageFont),
        new("Push", OptionType.EnablePush, Apply: EnablePush),
        new("SystemSleep", OptionType.EnableSystemSleep, Default: false, static isOn => App.Current.Device.SetScreenSleep(isOn)),
    ];

    public bool IsOn => Option.GetOption(Type, Default);

    public void Flip()
    {
        Option.SetOption(Type, !IsOn);
        Apply?.Invoke(IsOn);
    }

    // The volumes are saved with their switches: the game may end, or change its scene, with the screen still open.
    private static void EnableMusic(bool isOn)
    {
        SoundManager.Instance.SetBGMVolume(isOn ? 1 : 0);
        SoundManager.Instance.SaveVolum();
    }

    private static void EnableSFX(bool isOn)
    {
        SoundManager.Instance.SetSEVolume(isOn ? 1 : 0);
        SoundManager.Instance.SaveVolum();
        SceneDirector.GetCurScene()?.UpdateALLUIPlaySoundVolume(SoundManager.Instance.GetSEVolume());
    }

    private static void EnablePush(bool isOn)
    {
        if (!isOn)
        {
            PushHandler.Instance.CancelAllLocalPush();
        }
    }
}
