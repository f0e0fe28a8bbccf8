using ReportRule = Brimoth.WorldRules.ReportRule;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Giving up a fight outside the normal worlds.</summary>
public sealed partial class GlobalMenu
{
    private const int LeaveQuestionText = 46134;
    private const int LoseDamageQuestionText = 830301;

    /// <summary>Leaving one of these counts as a lost fight.</summary>
    private static readonly int[] _lossReportingWorldIds = [201, 202];

    /// <summary>The back key asks what the exit button asks. False where there is no such button.</summary>
    public bool CheckEscapeBattle()
    {
        if (HasMenus(_world))
        {
            return false;
        }

        AskBattleExit(go: null);
        return true;
    }

    /// <summary>Goes to another place at once, or after the question when a fight would be given up for it.</summary>
    public static void LeaveFightFor(Action go)
    {
        if (MainScene.CurrentBattle is { HasBegun: true, IsOver: false, _battlePlay: not BattleData.BattlePlay.End } battle
            && !HasMenus(battle._designWorld))
        {
            AskBattleExit(go);
        }
        else
        {
            go();
        }
    }

    /// <param name="go">Where to; null for the way back.</param>
    private static void AskBattleExit(Action? go)
    {
        // Not before the fight has begun: "No" would start it during a story, and a banner's end would start it behind the question.
        // Nor once the connection is lost: no answer would end the leaving, whose lock lies above the box that says so.
        if (WebConnector.IsActive()
            && MainScene.CurrentBattle is { HasBegun: true, IsOver: false, _battlePlay: not BattleData.BattlePlay.End } battle)
        {
            battle.GamePause(true);
            var question = battle.Rules.CountsDamage ? LoseDamageQuestionText : LeaveQuestionText;
            var box = MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, question, (box, button) => CallBackBattleExit(box, button, go));

            // Whoever goes away from the question has not agreed: the fight goes on, and then he earns at home.
            box?.Require<MsgBoxBase>().Invoke(box.Require<UIButton>("Close").ClickFirst, AutoStageMove.UntouchedSeconds);
        }
    }

    private static void CallBackBattleExit(Node box, UIButton button, Action? go)
    {
        if (MainScene.CurrentBattle is { _battlePlay: not BattleData.BattlePlay.End } battle)
        {
            // Arrows in flight may have won it behind the question.
            if (button.Node.Name == "Yes" && !battle.IsOver)
            {
                GiveUp(battle, go);
            }
            else if (WebConnector.IsActive())
            {
                battle.GamePause(false);
            }
        }

        MsgBox.Instance.Close(box);
    }

    private static void GiveUp(BattleData battle, Action? go)
    {
        var leave = go is null ? WayBack(battle._designWorld) : () => GoElsewhere(go);
        battle.Play(BattleData.BattlePlay.End);
        Stages.ClearAutoNextStage();
        PopupLock.Show(0);
        switch (battle.Rules.Report)
        {
            case ReportRule.Boss:
                BattleReport.SendBoss(battle, isLeft: true, Answered);
                break;
            case ReportRule.GuildBoss:
                BattleReport.SendGuildBoss(battle, isLeft: true, Answered);
                break;
            case var _ when _lossReportingWorldIds.Contains(battle._designStage._worldId):
                BattleReport.SendStage(battle, Answered);
                break;
            default:
                leave();
                break;
        }

        Global.Instance._isAdsBattlePlay = false;

        void Answered(WWWData www)
        {
            TakeGains(www);
            leave();
        }
    }

    private static void TakeGains(WWWData www)
    {
        switch (www)
        {
            case WWWFinishBossBattle { IsApplied: true } call:
                WWWData.Gain(call.GetAck().RemainingItems, call.GetAck().RemainingItemMonies);
                break;
            case WWWFinishGuildBossBattle { IsApplied: true } call:
                WWWData.Gain(call.GetAck().RemainingItems, call.GetAck().RemainingItemMonies);
                break;
            case WWWBattleStage { IsApplied: true } call:
                WWWData.Gain(call.GetAck()._items, call.GetAck()._itemMoneys);
                break;
        }
    }

    private static Action WayBack(DesignWorld.Data world) => world._worldMapType switch
    {
        WorldMapType.GuildBoss => GotoGuildBoss,
        WorldMapType.Trial => GotoWorldScene,
        _ => GotoBattleReturn,
    };

    /// <summary>The report has noted the screen of the fight that was left, which would cover the new place.</summary>
    private static void GoElsewhere(Action go)
    {
        Global.Instance._returnStageId = 0;
        go();
    }

    private static void GotoGuildBoss()
    {
        Global.Instance._isReturnGuildBoss = true;
        BattleReturn.GotoMain();
    }

    private static void GotoWorldScene()
    {
        Global.Instance._returnStageId = Stages._playStageId;
        BattleReturn.GotoTrialMap();
    }

    /// <summary>Returns to the normal stage, where the screen of the world that was left reopens.</summary>
    private static void GotoBattleReturn()
    {
        Global.Instance._returnStageId = Stages._playStageId;
        BattleReturn.GotoMain();
    }
}
