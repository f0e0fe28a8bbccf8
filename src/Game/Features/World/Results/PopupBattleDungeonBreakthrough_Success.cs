/*
 * Books the answer of a won dungeon floor, shows the floor's name, and then leads to the next open
 * floor, or back to the normal stage when there is none.
 */
namespace Brimoth;

/// <summary>A floor of the dungeon is won; the next one follows at once.</summary>
public sealed class PopupBattleDungeonBreakthrough_Success : PopupResultBase
{
    public void InitPopup(WWWFinishBattle call, BattleData battleData)
    {
        _battleData = battleData;
        // Called only to store the goods; the record is dropped, as no rewards are listed here.
        BattleSpoils.Book(call);
        Node.SetText("AniRoot/StageLabel", StageNames.Of(_designStage));
        PlayAndClose();
    }

    protected override void Next()
    {
        if (_designStage.NextOpenStageId() is > 0 and var nextFloorId)
        {
            Global.Instance.ChangeScene(nextFloorId, SceneNames.Main, SceneDirector.LoadingType.Fade, skipSkillSelect: true);
        }
        else
        {
            BattleReturn.GotoMain();
        }
    }
}
