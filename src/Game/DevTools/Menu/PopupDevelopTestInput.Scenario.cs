/*
 * Works out the save number of one story scene and sends it to be reset. FindScenario chooses by
 * the filled fields, and SaveOfWorld or SaveOfStage looks up the row and adds its id to the start
 * of a save range. IfSeen keeps the number only if the game data already has that save. Every
 * failure ends in Reject, which shows a toast and returns null, so ResetScenario then has nothing
 * to send.
 */
namespace Brimoth;

/// <summary>Which scene of the story the four fields name.</summary>
public sealed partial class PopupDevelopTestInput
{
    private const int ClearSceneUnseenText = 829031;
    private const int NothingNamedText = 829032;
    private const int WorldSceneUnseenText = 829033;
    private const int NoScenarioText = 829034;
    private const int NoStageText = 829035;
    private const int StageSceneUnseenText = 829036;

    private void ResetScenario()
    {
        if (FindScenario() is { } save)
        {
            WebConnector.Add<WWWTestResetScenario>().Send(req => req._scenario = [save], OK);
        }
    }

    /// <summary>The type of its client save; null after a toast that tells why there is none.</summary>
    private int? FindScenario()
    {
        var (world, stage) = (Number(0, whenEmpty: 0), Number(1, whenEmpty: 0));
        var (stageId, clearedWorld) = (Number(2, whenEmpty: 0), Number(3, whenEmpty: 0));
        // The first matching case wins, starting with the cleared world in field 3. World 2 with
        // stage 5 names that stage; (2, 0, 40) names the scene of world 2 and ignores the stage
        // id; (0, 0, 40) uses the id. A stage without its world, such as (0, 5, 0), falls to the
        // last case.
        return (world, stage, stageId) switch
        {
            _ when clearedWorld > 0 => SaveOfWorld(clearedWorld, ClientSave.eType.ClearWorldScenario, ClearSceneUnseenText),
            (0, 0, 0) => Reject(NothingNamedText),
            ( > 0, > 0, _) => SaveOfStage(Table<DesignStage>().GetStage(world, stage)),
            ( > 0, _, _) => SaveOfWorld(world, ClientSave.eType.WorldScenario, WorldSceneUnseenText),
            (_, _, > 0) => SaveOfStage(Table<DesignStage>().GetData(stageId)),
            _ => Reject(NoScenarioText),
        };
    }

    private static int? SaveOfWorld(int worldId, ClientSave.eType range, int unseenText) =>
        Table<DesignWorld>().GetData(worldId) is null ? Reject(NoWorldText) : IfSeen((int)range + worldId, unseenText);

    private static int? SaveOfStage(DesignStage.Data? stage) =>
        stage is null ? Reject(NoStageText) : IfSeen((int)ClientSave.eType.StageScenario + stage._id, StageSceneUnseenText);

    private static int? IfSeen(int save, int unseenText) => Global.Instance._gameData.IsClientSave(save) ? save : Reject(unseenText);

    /// <summary>
    /// Returns a value so that it can stand as a case of a switch or a branch of a conditional.
    /// </summary>
    private static int? Reject(int text)
    {
        InstanceMsg.AddMsg(text);
        return null;
    }
}
