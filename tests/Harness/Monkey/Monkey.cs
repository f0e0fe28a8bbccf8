/*
 * Drives a headless game with weighted random actions. Play picks each one and runs it through the
 * checks, which turn errors and failed driver steps into report entries. Actions that need
 * something to press go through WithTarget, which waits for targets, prefers those seldom pressed
 * and notes the choice for the trail of a fault. Game, checks and press counts last for the whole
 * run, across logins.
 */
using System.Numerics;

namespace Brimoth.Harness;

/// <summary>
/// Plays at random, but the same for the same seed: presses, holds, drags, back keys and typed text, on a bad connection, across midnight,
/// and with game and server killed. <see cref="MonkeyChecks"/> says what must hold meanwhile.
/// </summary>
public sealed class Monkey : IDisposable
{
    private const int ActionsBetweenLogins = 400;

    private static readonly string[] Words =
        ["Odo", "hello", "", " ", "a b", "BRIMOTH", "12", "-1", "99999999999999999999", "{0}", "[b][FF0000]x", "랜턴", "🙂", new('w', 500)];

    private readonly HeadlessGame _game;
    private readonly MonkeyChecks _checks;
    private readonly Random _random;
    private readonly (int Weight, Action Act)[] _actions;

    /// <summary>By screen and node name. What was seldom pressed is preferred, so that deep screens are reached.</summary>
    private readonly Dictionary<string, int> _presses = [];

    private Monkey(HeadlessGame game, string name, int seed, MonkeyReport report)
    {
        (_game, _random) = (game, new Random(seed));
        (game.AllowsErrors, game.Fights, game.App.Draws) = (true, true, false);
        // The checks draw from the same Random, so one more or one fewer draw anywhere changes
        // everything that follows for a seed.
        _checks = new MonkeyChecks(game, _random, report, name);
        // The weights add up to 1968, so about three actions in four are a plain press, and a kill
        // comes about once in 1968.
        _actions =
        [
            (1500, Press), (120, PressTwice), (100, Hold), (80, Drag), (60, Back), (80, () => Wait(3)), (6, () => Wait(40)),
            (16, DisturbNextCall), (2, CutConnection), (2, _game.Server.Restart), (1, CrossMidnight), (1, Kill),
        ];
    }

    /// <param name="seed">Even ones play a new account, odd ones the advanced one.</param>
    public static Monkey FromLogin(int seed, MonkeyReport report)
    {
        var options = new HarnessOptions { Account = seed % 2 == 0 ? SampleAccount.New : SampleAccount.Advanced, Seed = seed, KeepsNotices = true };
        return new(new HeadlessGame(options), $"Login/{seed}", seed, report);
    }

    /// <summary>Begins on a screen that random presses would hardly find.</summary>
    public static Monkey FromSample(Sample sample, int seed, MonkeyReport report) =>
        new(sample.Play("english"), sample.Name, seed + sample.Name.Sum(letter => letter), report);

    /// <summary>Ends with a new login.</summary>
    public void Play(int actions)
    {
        for (var i = 1; i <= actions; i++)
        {
            // An action may have quit the game, and then nothing could be pressed. This login
            // doesn't count as an action.
            if (_game.App.IsQuitting)
            {
                LogInAgain(isKilled: false);
            }

            // The full check takes the place of a random action: with 1000 actions it runs at 400,
            // 800 and 1000.
            _checks.Run(i % ActionsBetweenLogins == 0 || i == actions ? _checks.LeaveAndLogInAgain : Pick(_actions, action => action.Weight).Act);
        }
    }

    public void Dispose() => _game.Dispose();

    private void Press() => WithTarget(node =>
    {
        _game.Driver.Press(node);
        if (_game.App.Input.Focus is not null)
        {
            Type();
        }

        // Mostly until the next screen has opened, sometimes in the middle of that.
        _game.Step(_random.Next(4) == 0 ? 1 : 20);
    });

    private void PressTwice() => WithTarget(node =>
    {
        _game.Driver.Press(node);
        _game.Step(_random.Next(6));
        // The first press may have removed the node or made it unpressable, even within the 0 to 5
        // steps between.
        if (node.Alive() && _game.Driver.CanPress(node))
        {
            _game.Driver.Press(node);
        }
    });

    private void Hold() => WithTarget(node => _game.Driver.Hold(node, 0.5f + _random.NextSingle(), _random.Next(3) == 0 ? Press : null));

    private void Drag() => WithTarget(node => _game.Driver.Drag(node, new Vector2(_random.Next(-300, 300), _random.Next(-500, 500))));

    private void Back()
    {
        _checks.Note("back key");
        _game.Driver.Press(Key.Escape);
        _game.Step(10);
    }

    private void Type()
    {
        _game.Driver.Press(Key.A, held: Key.Control);
        _game.Driver.Type(Words[_random.Next(Words.Length)]);
        _game.Driver.Press(_random.Next(2) == 0 ? Key.Enter : Key.Escape);
    }

    private void Wait(float longest) => _game.Wait(longest * _random.NextSingle());

    private void DisturbNextCall()
    {
        // One time in eight a loss hits three tries instead of one. Only the two losses announce a
        // failure, so a delay or a repeat doesn't excuse a failure box.
        var (network, tries) = (_game.Network, _random.Next(8) == 0 ? 3 : 1);
        switch (_random.Next(4))
        {
            case 0:
                _checks.Note("slow answer");
                network.Delay<WWWData>(4 * _random.NextSingle());
                break;
            case 1:
                network.Repeat<WWWData>();
                break;
            case 2:
                _checks.ExpectFailure("lost request");
                network.LoseRequest<WWWData>(tries);
                break;
            default:
                _checks.ExpectFailure("lost answer");
                network.LoseAnswer<WWWData>(tries);
                break;
        }
    }

    private void CutConnection()
    {
        _checks.ExpectFailure("connection cut");
        _game.Network.IsDown = true;
        // While the network is down WaitForTargets neither waits nor reports, so a press that
        // finds no target simply does nothing.
        for (var presses = _random.Next(12); presses > 0; presses--)
        {
            Press();
        }

        _game.Network.IsDown = false;
    }

    private void CrossMidnight()
    {
        _checks.Note("midnight");
        // Sets the clock 0 to 9 seconds before the next midnight, so that the day changes during
        // the actions that follow.
        _game.Now = _game.Now.Date.AddDays(1).AddSeconds(-_random.Next(10));
    }

    private void Kill() => LogInAgain(isKilled: true);

    private void LogInAgain(bool isKilled)
    {
        _checks.Note("new login");
        // Faults still waiting for a call would otherwise hit the login.
        _game.Network.DropFaults();
        // The first factor is 0 or 1: half of the logins follow at once, the others after up to
        // 599 minutes.
        _game.LogInAgain(TimeSpan.FromMinutes(_random.Next(2) * _random.Next(600)), isKilled: isKilled);
    }

    private void WithTarget(Action<Node> act)
    {
        // Keys are built before the press, which may change the top screen. Nodes with the same
        // screen, parent and name share one count.
        var targets = _checks.WaitForTargets().ConvertAll(node => (Node: node, Key: $"{_checks.TopScreen}/{node.Parent?.Name}/{node.Name}"));
        if (targets.Count > 0)
        {
            // A target never pressed weighs 1001, after one press 501, after nine 101. From 1000
            // presses on it weighs 1, never 0, so it stays possible.
            var (node, key) = Pick(targets, target => 1 + (1000 / (1 + _presses.GetValueOrDefault(target.Key))));
            _presses[key] = _presses.GetValueOrDefault(key) + 1;
            _checks.Note(key);
            act(node);
        }
    }

    private T Pick<T>(IReadOnlyList<T> choices, Func<T, int> weight)
    {
        // Takes weights off the drawn number until it falls below zero. With weights 3 and 1,
        // draws 0 to 2 give the first choice and 3 the second. The list must not be empty, and a
        // weight must be the same in both passes.
        var left = _random.Next(choices.Sum(weight));
        return choices.First(choice => (left -= weight(choice)) < 0);
    }
}
