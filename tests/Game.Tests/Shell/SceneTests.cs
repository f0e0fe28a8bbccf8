/*
 * Drives SceneDirector through its kinds of scene change with recording scenes in place of the
 * real ones. The constructor registers them and loads the main scene directly; the tests then ask
 * for a change, step frames until the current scene or IsChangeScene says how far it has come, and
 * look at the scenes' marks. A change that passes through the loading scene stays there until the
 * test calls EndLoading, since StillLoadingScene does not finish by itself. Letter boxes, pausing
 * and failure boxes are checked on the same set-up.
 */
using static Brimoth.SceneDirector.LoadingType;

namespace Brimoth.Game.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly TestGame _game = new();

    public SceneTests()
    {
        foreach (var name in (string[])[SceneNames.Title, SceneNames.Login, SceneNames.Main])
        {
            _game.App.Scenes.Register(name, SceneBase.Build<OpenScene>);
        }

        // This scene never reports that it is done, which leaves the moment of leaving it to the
        // test.
        _game.App.Scenes.Register(SceneNames.Loading, SceneBase.Build<StillLoadingScene>);
        _game.App.Scenes.Load(SceneNames.Main);
        _game.Step();
    }

    private static SceneDirector Director => SceneDirector.Instance;

    private string Scene => _game.App.Scenes.Current;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_change_leaves_loads_enters_and_locks_for_a_moment()
    {
        var main = (OpenScene)SceneDirector.GetCurScene()!;
        SceneDirector.ChangeScene(SceneNames.Login, FadeEffect);
        // Asked for while the first change still runs, so it is dropped: GetLastScene goes on
        // naming the login scene.
        SceneDirector.ChangeScene(SceneNames.Title, FadeEffect);
        Assert.Equal(SceneNames.Login, SceneDirector.GetLastScene());

        _game.Until(() => Scene == SceneNames.Login);
        // No "enter" stands before it, because the constructor loaded this scene without the
        // director.
        Assert.Equal(["exit"], main.Marks);
        var login = (OpenScene)SceneDirector.GetCurScene()!;
        // The new scene is current some frames before it is entered, and at the moment of entering
        // the lock still covers the screen.
        _game.Until(() => login.Marks.Count > 0);
        Assert.True(PopupManager.IsOpen<PopupLock>());
        _game.Until(() => !Director.IsChangeScene());
        Assert.Equal(SceneNames.Main, SceneDirector.GetPrevSceneName());
        Assert.Equal(["enter"], login.Marks);
    }

    [Fact]
    public void A_normal_change_waits_for_the_loading_scene()
    {
        SceneDirector.ChangeScene(SceneNames.Login, Normal);
        _game.Until(() => Scene == SceneNames.Loading);
        _game.Wait(1);
        // Names a scene other than the one being loaded, so it must not end the loading.
        SceneDirector.EndLoading(SceneNames.Title);
        _game.Wait(1);
        Assert.Equal(SceneNames.Loading, Scene);
        Assert.True(Loading.Instance!.Node.ActiveInHierarchy);

        SceneDirector.EndLoading(SceneNames.Login);
        _game.Until(() => !Director.IsChangeScene());
        Assert.Equal(SceneNames.Login, Scene);
        // The loading screen outlasts the change itself, so its end is awaited separately.
        _game.Until(() => !Loading.Instance.Node.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(Fade)]
    [InlineData(Normal)]
    public void The_back_key_does_nothing_between_two_scenes(SceneDirector.LoadingType type)
    {
        SceneDirector.ChangeScene(SceneNames.Login, type);
        _game.Driver.Press(Key.Escape);
        Assert.False(MsgBox.Instance.CheckOpenPopup());
    }

    /// <summary>
    /// The frame counts catch the running change at different points, early and late, as the forced
    /// one has to win at each of them.
    /// </summary>
    [Theory]
    [InlineData(FadeEffect, 4)]
    [InlineData(FadeEffect, 14)]
    [InlineData(Fade, 30)]
    [InlineData(Normal, 2)]
    [InlineData(Normal, 30)]
    public void A_forced_return_to_the_title_ends_whatever_change_runs(SceneDirector.LoadingType running, int frames)
    {
        SceneDirector.ChangeScene(SceneNames.Login, running);
        _game.Step(frames);
        Director.ForceChangeScene(SceneNames.Title, FadeEffect);
        // Even with FadeEffect a forced change goes by way of the loading scene, so EndLoading is
        // needed below.
        _game.Until(() => Scene == SceneNames.Loading);
        _game.Wait(0.5f);
        SceneDirector.EndLoading(SceneNames.Title);
        _game.Until(() => !Director.IsChangeScene());
        Assert.Equal(SceneNames.Title, Scene);
        // Another second gives the change that was cut off time to show up, should it still be
        // running.
        _game.Wait(1);
        Assert.Equal(SceneNames.Title, Scene);
    }

    [Fact]
    public void A_failure_box_that_went_with_its_scene_opens_again()
    {
        var answers = 0;
        SceneDirector.ChangeScene(SceneNames.Login, FadeEffect);
        // Opened while the change runs, so the box goes down with the old scene. Its replacement
        // must get the same callback and the same set-up, which is why the set-up is passed as a
        // lambda that can run again.
        var lost = MsgBox.Instance.ShowFailure(
            MsgBox.MSGBOXTYPE.MsgBox_One, "No connection", (_, _) => answers++, box => box.Add<PopupIgnoreBackButton>())!;
        _game.Until(() => !Director.IsChangeScene());
        Assert.False(lost.Alive());
        Assert.Equal(1, MsgBox.Instance.CheckOpenPopupCount());
        // Looked up by name, because the variable above still refers to the dead box.
        var box = _game.App.Find("Msg_MsgBox_One")!;
        Assert.NotNull(box.Get<PopupIgnoreBackButton>());
        box.Require<UIButton>("Close").ClickFirst();
        Assert.Equal(1, answers);

        // The title scene begins again, so there is nothing left to answer.
        SceneDirector.ChangeScene(SceneNames.Title, FadeEffect);
        _game.Until(() => !Director.IsChangeScene());
        Assert.False(MsgBox.Instance.CheckOpenPopup());
    }

    [Fact]
    public void A_minimised_game_tells_its_scene_and_draws_less_until_it_is_back()
    {
        var main = (OpenScene)SceneDirector.GetCurScene()!;
        // Leaves just the marks that the pause and the return make.
        main.Marks.Clear();

        _game.App.Pause();
        Assert.True(_game.App.DrawInterval > 1);
        _game.App.Resume();

        Assert.Equal(1, _game.App.DrawInterval);
        Assert.Equal(["pause", "resume"], main.Marks);
    }

    [Theory]
    [InlineData(1080, 1920, 0, 1)]
    [InlineData(1080, 2400, 160, 1.2857f)]
    [InlineData(1080, 2340, 140, 1.2456f)]
    [InlineData(1536, 2048, 120, 1.3333f)]
    [InlineData(1200, 1920, 40, 1.1111f)]
    public void Screens_of_another_shape_get_bars(int width, int height, int bar, float stretch)
    {
        // The screen size is static and would leak into later tests, so it is put back even when
        // an assertion fails.
        try
        {
            (Screen.Width, Screen.Height) = (width, height);
            // The director has to be set up anew after the size has changed and before the scene
            // that carries the bars is entered.
            Director.InitSceneDirector();
            var box = _game.Enter<OpenScene>().GetLetterBox()!;
            Assert.Equal(bar, box.GetLetterBoxSize());
            Assert.Equal(stretch, box.GetUIAspect(), 0.0001f);
            // Compares the shape with 9:16 by cross-multiplying, free of rounding. For 1080 by
            // 2400, 21600 is above 17280, so the bars lie at top and bottom; for 1536 by 2048,
            // 18432 is below 24576, so they stand at the sides. At 1080 by 1920 both products are
            // 17280 and there are none.
            Assert.Equal(bar > 0 && height * 9 > width * 16, box.Node.Child("Top")!.ActiveSelf);
            Assert.Equal(bar > 0 && height * 9 < width * 16, box.Node.Child("Left")!.ActiveSelf);
        }
        finally
        {
            (Screen.Width, Screen.Height) = (Define.SCREEN_WIDTH, Define.SCREEN_HEIGHT);
        }
    }
}
