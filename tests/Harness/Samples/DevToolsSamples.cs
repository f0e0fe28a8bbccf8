/*
 * Shows the developer's tools: the test popup and its input forms, the server picker of the login
 * screen, and the effect test scene. The popups are pressed or opened directly, while the last two
 * first leave the main scene for another one.
 */
using InputType = Brimoth.PopupDevelopTestInput.InputType;

namespace Brimoth.Harness;

public sealed class DevToolsSamples : IScreenSamples
{
    /// <summary>
    /// Marks the whole list in one place, so a sample added below cannot miss the flag.
    /// </summary>
    public IEnumerable<Sample> All => Samples.Select(sample => sample with { IsDev = true });

    private static IEnumerable<Sample> Samples =>
    [
        Sample.Reach<PopupDevelopTest>("", game => game.Press("DevelopTest")),
        Sample.Reach<PopupDevelopTest>("End", game => game.Press("DevelopTest", "WebView", "Close")),
        Form(InputType.SetTeamLevel),
        Form(InputType.LearnSkill),
        Form(InputType.ScenarioReset) with { Then = game => game.Type("Top/Input", "1") },
        new("ServerPicker", ShowLoginScreen) { Then = game => game.Press("Picker/Current") },
        new("EffectTest", EnterEffectTest) { Then = game => game.Press("ShowDrawLine") },
        new("EffectTest-Hit", EnterEffectTest) { Then = Shoot },
    ];

    public static void EnterEffectTest(HeadlessGame game)
    {
        SceneDirector.ChangeScene(SceneNames.Test, SceneDirector.LoadingType.Fade);
        // Both conditions are needed: the node can be there while the fade is still running.
        game.Until(() => game.Shows("EffectTest") && !SceneDirector.Instance.IsChangeScene());
        game.Settle();
    }

    private static Sample Form(InputType type) => Sample.Open<PopupDevelopTestInput>($"{type}", popup => popup.InitPopup(type));

    private static void ShowLoginScreen(HeadlessGame game)
    {
        // The login screen is built from its template in an empty scene, without the real login
        // around it.
        var screen = game.Enter<EmptyScene>()._root.AddTemplate("Common/", "Prefab_LoginScene");
        screen.OnClick("", static () => { });
        screen.SetActive("Developer", true);
        screen.Require<ServerSelect>("Developer/ServerList").init();
    }

    private static void Shoot(HeadlessGame game)
    {
        game.Tap("ArrowEffect");
        // The arrow has to be gone before the hit can be seen.
        game.Until(() => !game.Shows("arrowRoot"));
        game.Watch(0.1f);
    }

    private sealed class EmptyScene : SceneBase;
}
