/*
 * Puts services into the login that answer at once, fail or stay silent, and checks that it goes
 * on exactly once or ends with a defined result. The services must be set before the call that
 * asks them, and the LoginRoad scene counts how often the policy step is reached. Time is moved on
 * with Wait, so the tests can look just before and just after a limit. The limits of about ten
 * seconds are therefore checked at nine and at eleven.
 */
namespace Brimoth.Game.Tests;

/// <summary>The services that the login waits for: each answers once, later, and none can stop it.</summary>
public sealed class LoginRoadTests : IDisposable
{
    /// <summary>
    /// The source is not kept, so nobody can complete this task: it stands for a service that does
    /// not answer.
    /// </summary>
    private static readonly Task<string> Silent = new TaskCompletionSource<string>().Task;

    private readonly TestGame _game = new();

    private static DeviceServices Services => GameStart.Options.Services;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("not required")]
    [InlineData("failed")]
    [InlineData("silent")]
    public void The_login_goes_on_once_whatever_the_ads_say(string consent)
    {
        Services.Adx = new Ads(consent switch
        {
            "silent" => Silent,
            "failed" => Task.FromException<string>(new InvalidOperationException("no network")),
            _ => Task.FromResult(consent),
        });
        var login = _game.Enter<LoginRoad>(SceneNames.Login);

        AdsIntegration.Instance.Init();
        // Even a task that is already complete does not move the login on within Init; that takes
        // a later step.
        Assert.Equal(0, login.Policies);
        _game.Wait(9);
        // After nine seconds the failed and the answered request are through, while the silent one
        // is still being waited for.
        Assert.Equal(consent == "silent" ? 0 : 1, login.Policies);
        _game.Wait(2);
        // At eleven seconds the silent one has been given up. For the others the count stays at 1,
        // so the time limit does not trigger the step again.
        Assert.Equal(1, login.Policies);
    }

    [Fact]
    public void An_answer_for_a_login_that_is_over_goes_nowhere()
    {
        var consent = new TaskCompletionSource<string>();
        Services.Adx = new Ads(consent.Task);
        _game.Enter<LoginRoad>(SceneNames.Login);
        AdsIntegration.Instance.Init();
        _game.Wait(1);

        var second = _game.Enter<LoginRoad>(SceneNames.Login);
        // The ads already count as initialised although the first consent is open, so the late
        // answer must not reach the second login.
        Assert.True(AdsIntegration.Instance.IsInit());
        consent.SetResult("late");
        _game.Wait(1);
        Assert.Equal(0, second.Policies);
    }

    /// <summary>Mode, what the store has, whether it installs; then success, availability, installed, status.</summary>
    [Theory]
    [InlineData(AOSInAppUpdate.UpdateState.Immediate, 1, false, true, 1, false, 0)]
    [InlineData(AOSInAppUpdate.UpdateState.Immediate, 2, true, true, 2, false, 5)]
    [InlineData(AOSInAppUpdate.UpdateState.Flexible, 2, true, true, 2, true, 5)]
    [InlineData(AOSInAppUpdate.UpdateState.Immediate, 3, true, true, 3, true, 0)]
    [InlineData(AOSInAppUpdate.UpdateState.Flexible, 3, true, true, 3, false, 0)]
    [InlineData(AOSInAppUpdate.UpdateState.Flexible, -1, false, false, 0, false, 0)]
    public void An_update_check_has_one_result(
        AOSInAppUpdate.UpdateState mode, int store, bool installs, bool isKnown, int available, bool isDone, int status)
    {
        Services.Store = new Store(store, installs);
        _game.Enter<LoginRoad>(SceneNames.Login);
        var results = new List<object>();
        // Both checks have the same signature, so one body can test the two modes.
        Action<AOSInAppUpdate.CheckForUpdateDelegate> check = mode == AOSInAppUpdate.UpdateState.Immediate
            ? AOSInAppUpdate.Instance.StartCheckForUpdateImmediate
            : AOSInAppUpdate.Instance.StartCheckForUpdateFlexible;

        check((m, known, a, done, s) => results.Add((m, known, a, done, s)));
        Assert.Empty(results);
        // A negative store value stands for a check without an answer, which takes more than ten
        // seconds to be given up.
        _game.Wait(store < 0 ? 11 : 1);
        // For store value 2, the immediate mode stops after StartUpdate with its status 5, while
        // the flexible mode also installs and is done. For 3 it is the immediate mode that is
        // done, with status 0. The one-element list rules out a second report.
        Assert.Equal([(mode, isKnown, available, isDone, status)], results);
    }

    [Fact]
    public void A_silent_question_about_permissions_is_over_after_ten_seconds()
    {
        Services.Permissions = new SilentPermissions();
        _game.Enter<LoginRoad>(SceneNames.Login);
        var request = PermissionRequest.Notifications();
        _game.Wait(9);
        Assert.True(request.IsPending);
        _game.Wait(2);
        Assert.False(request.IsPending);
        // Silence counts as a refusal, so whoever waits for the request gets an answer in any
        // case.
        Assert.Equal(PermissionAnswer.Denied, request.Answer);
    }

    /// <summary>
    /// The ads may lead the login to the policy step and no further; the other steps throw to
    /// reveal a wrong turn.
    /// </summary>
    private sealed class LoginRoad : SceneBase, ILoginSteps
    {
        public int Policies { get; private set; }

        public void CheckPolicyAgree() => Policies++;

        public void StartLogin() => throw new InvalidOperationException();

        public void SetConnectInfo() => throw new InvalidOperationException();
    }

    private sealed class Ads(Task<string> consent) : IAdService
    {
        public Task<string> Start(string appId) => consent;

        public IAd Load(string unitId) => throw new InvalidOperationException("Nothing to load.");
    }

    private sealed class Store(int available, bool installs) : IAppStore
    {
        public Task<int> CheckUpdate() => available < 0 ? new TaskCompletionSource<int>().Task : Task.FromResult(available);

        /// <summary>
        /// The number that the expected results carry as status wherever an update was started.
        /// </summary>
        public Task<int> StartUpdate(AOSInAppUpdate.UpdateState mode) => Task.FromResult(5);

        public Task<bool> CompleteUpdate() => Task.FromResult(installs);

        public Task Review() => Task.CompletedTask;
    }

    private sealed class SilentPermissions : IPermissionService
    {
        public bool IsGranted(string permission) => false;

        public Task<PermissionAnswer> Request(string permission) => new TaskCompletionSource<PermissionAnswer>().Task;

        public void OpenSettings() { }
    }
}
