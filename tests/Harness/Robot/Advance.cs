namespace Brimoth.Harness;

/// <summary>
/// Keeps the hero at the first stage that he hasn't won, or at the last one. After a defeat he stays behind until he has grown, and where
/// he falls again and again he goes back a stage.
/// </summary>
internal sealed class Advance(Hands hands)
{
    private const float LongestBattleSeconds = 600;

    /// <summary>Another try is worth it with so much more power.</summary>
    private const double Growth = 1.03;

    private const int MostDeaths = 2;

    private (int StageId, double Power) _lastTry;
    private (int StageId, int Deaths) _arrival;

    /// <summary>Null when all are won.</summary>
    public static DesignStage.Data? Frontier => NormalStages.FirstOrDefault(stage => !StageManager.Instance.IsClear(stage));

    public static IEnumerable<DesignStage.Data> NormalStages =>
        TableManager.Require<DesignStage>()._data.Where(stage => stage.GetDesignWorld()!.IsNormalWorld());

    public static double Power => PartyManager.Instance.GetCurrentPartyBattleStat();

    private HeadlessGame Game => hands.Game;

    private bool IsInNormalWorld => Game.Battle?._designWorld.IsNormalWorld() == true && !SceneDirector.Instance.IsChangeScene();

    /// <param name="deaths">Since the robot began.</param>
    public void GoOn(int deaths)
    {
        if (Game.Battle?._designStage is not { } here)
        {
            return;
        }

        var goal = Frontier ?? NormalStages.Last();
        if (here._id != _arrival.StageId)
        {
            _arrival = (here._id, deaths);
        }

        if (here == Frontier)
        {
            _lastTry = (here._id, Power);
            hands.Press("AutoNextStage/Off");
        }
        else if (here != goal && Power >= goal._minBattlePoint && (goal._id != _lastTry.StageId || Power >= _lastTry.Power * Growth))
        {
            Enter(goal);
        }
        else if (deaths >= _arrival.Deaths + MostDeaths && NormalStages.TakeWhile(stage => stage != here).LastOrDefault() is { } easier)
        {
            _lastTry = here == goal ? (here._id, Power) : _lastTry;
            Enter(easier);
        }
    }

    /// <summary>Starts a fight in another world with the first of these buttons that is ready, and sits through it.</summary>
    public bool Fight(params string[] startButtons)
    {
        var isStarted = hands.PressAny(startButtons);
        ConfirmStart();
        FinishSideBattle();
        return isStarted;
    }

    /// <summary>Most fights ask for the presets first.</summary>
    public void ConfirmStart()
    {
        if (Game.IsOpen<PopupStageInfo_SkillSelect>())
        {
            hands.Press("BattleStart");
        }

        Game.Until(() => !Game.IsOpen<PopupStageInfo_Party>(), "the party is complete");
    }

    /// <summary>
    /// Sits through a fight in another world, and closes its result. The map of the trials and the festival's field must be left, since
    /// nothing ends there; who goes to bed in the middle of them only closes the game.
    /// </summary>
    public void FinishSideBattle()
    {
        for (var end = Game.Now.AddSeconds(LongestBattleSeconds); !IsInNormalWorld; Game.Wait(1))
        {
            if (Game.Now > end)
            {
                throw new DriverException("The battle doesn't end.", Game.App);
            }

            hands.BackTo(null);
            var isOnMap = SceneDirector.GetCurScene() is WorldScene;
            if (!isOnMap && Game.Battle?._designWorld._worldMapType != DesignWorld.Data.WorldMapType.Event)
            {
                continue;
            }

            if (hands.IsBedtime)
            {
                return;
            }

            if (isOnMap)
            {
                hands.Press("BattleExitBtn");
            }
            else
            {
                Enter(NormalStages.Last(stage => StageManager.Instance.IsClear(stage) && !WorldEntry.IsTooWeakFor(stage)));
            }
        }

        hands.BackTo(null);
    }

    private void Enter(DesignStage.Data stage)
    {
        var world = stage.GetDesignWorld()!;
        var row = $"ScrollView/Grid/{stage._id}/Button";
        if (!hands.Open("Menu/World"))
        {
            return;
        }

        hands.Press($"WorldFilter/{(int)world.GetNormalWorldType() + 1}/Button");
        Hands.Repeat(() => !Game.Shows(row) && hands.Press("MapSelect/Right"));
        Hands.Repeat(() => !Game.Shows(row) && hands.Press("MapSelect/Left"));
        if (hands.Press(row) && hands.PressAny("ConquestStart", "Buttons/Move"))
        {
            ConfirmStart();
        }

        hands.BackTo(null);
    }
}
