using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Giving up a fight outside the normal worlds.</summary>
public sealed partial class GlobalMenu
{
    private const int LeaveQuestionText = 46134;

    /// <summary>Leaving one of these counts as a lost fight.</summary>
    private static readonly int[] _lossReportingWorldIds = [201, 202];

    /// <summary>The back key asks what the exit button asks. False where there is no such button.</summary>
    public bool CheckEscapeBattle()
    {
        if (HasMenus(_world))
        {
            return false;
        }

        AskBattleExit();
        return true;
    }

    private static void AskBattleExit()
    {
        // Not before the fight has begun: "No" would start it during a story, and a banner's end would start it behind the question.
        if (MainScene.CurrentBattle is { HasBegun: true, _battlePlay: not BattleData.BattlePlay.End } battle)
        {
            battle.GamePause(true);
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, LeaveQuestionText, CallBackBattleExit);
        }
    }

    private static void CallBackBattleExit(Node box, UIButton button)
    {
        if (MainScene.CurrentBattle is { _battlePlay: not BattleData.BattlePlay.End } battle)
        {
            if (button.Node.Name == "Yes")
            {
                GiveUp(battle);
            }
            else
            {
                battle.GamePause(false);
            }
        }

        MsgBox.Instance.Close(box);
    }

    private static void GiveUp(BattleData battle)
    {
        battle.Play(BattleData.BattlePlay.End);
        Stages.ClearAutoNextStage();
        switch (battle._designWorld._worldMapType)
        {
            case WorldMapType.Boss or WorldMapType.EventBoss:
                BattleReport.SendBoss(battle, isLeft: true, WWWResultBossExit);
                break;
            case WorldMapType.GuildBoss:
                BattleReport.SendGuildBoss(battle, isLeft: true, WWWResultGuildBossExit);
                break;
            case WorldMapType.Trial:
                GotoWorldScene();
                break;
            case var _ when _lossReportingWorldIds.Contains(battle._designStage._worldId):
                BattleReport.SendStage(battle, WWWResultBattleStage);
                break;
            default:
                GotoBattleReturn();
                break;
        }

        Global.Instance._isAdsBattlePlay = false;
    }

    private static void WWWResultBossExit(WWWData www)
    {
        if (www is WWWFinishBossBattle { IsApplied: true } call)
        {
            WWWData.Gain(call.GetAck().RemainingItems, call.GetAck().RemainingItemMonies);
        }

        GotoBattleReturn();
    }

    private static void WWWResultGuildBossExit(WWWData www)
    {
        if (www is WWWFinishGuildBossBattle { IsApplied: true } call)
        {
            WWWData.Gain(call.GetAck().RemainingItems, call.GetAck().RemainingItemMonies);
        }

        Global.Instance._isReturnGuildBoss = true;
        BattleReturn.GotoMain();
    }

    private static void WWWResultBattleStage(WWWData www)
    {
        if (www is WWWBattleStage { IsApplied: true } call)
        {
            WWWData.Gain(call.GetAck()._items, call.GetAck()._itemMoneys);
        }

        GotoBattleReturn();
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
