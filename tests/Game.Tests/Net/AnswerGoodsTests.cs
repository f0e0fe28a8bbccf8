/*
 * Finds the concrete subclasses of WWWData by reflection, feeds each a made-up successful answer
 * with gold in it and looks whether the gold arrives in the inventory. The calls that drop it must
 * match the list NotApplied exactly. A new call type is therefore covered without a change here.
 */
using System.Reflection;

namespace Brimoth.Game.Tests;

/// <summary>Goods that the server has spent or given must reach the inventory, whatever the call.</summary>
public sealed class AnswerGoodsTests : IDisposable
{
    /// <summary>Calls whose own handlers don't apply their goods.</summary>
    private static readonly string[] NotApplied =
    [
        // The end of a battle or a sweep: the sender applies them with the result.
        nameof(WWWBattleStage),
        nameof(WWWBattleStageTrial),
        nameof(WWWBattleStageTrialTower),
        nameof(WWWFinishBattle),
        nameof(WWWFinishBattleReward),
        nameof(WWWFinishBossBattle),
        nameof(WWWFinishBossDealBattle),
        nameof(WWWFinishGuildBossBattle),
    ];

    /// <summary>
    /// One game serves all the calls; DropsGoods hangs a child node for each of them under its app.
    /// </summary>
    private readonly TestGame _game = new();

    [Fact]
    public void Every_answer_that_carries_goods_applies_them()
    {
        TableManager.ClearData();
        TableManager.Instance.LoadCommonData();
        TableManager.Instance.LoadData();
        var calls = typeof(WWWData).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(WWWData)) && !type.IsAbstract);
        var dropping = calls.Where(DropsGoods).Select(type => type.Name).ToList();

        // Compares both ways, so a new call that drops goods fails the test, and so does an entry
        // that is no longer needed.
        var (unlisted, done) = (dropping.Except(NotApplied).Order().ToList(), NotApplied.Except(dropping).ToList());
        Assert.True(unlisted.Count == 0, $"These drop their goods: {string.Join(' ', unlisted)}");
        Assert.True(done.Count == 0, $"These apply their goods now; take them off the list: {string.Join(' ', done)}");
    }

    public void Dispose() => _game.Dispose();

    private bool DropsGoods(Type callType)
    {
        // Each call has to start without gold: 1234 left by the call before would make a handler
        // that drops its goods look right.
        Global.Instance.Init();
        var call = (WWWData)_game.App.Kept.AddChild(callType.Name).Add(callType);
        // Takes the first public field of exactly this type. An answer without one carries no
        // goods and so can't drop any.
        if (Array.Find(call.AckType.GetFields(), field => field.FieldType == typeof(List<ItemMoney>)) is not { } goods)
        {
            return false;
        }

        var answer = (AckParam)Activator.CreateInstance(call.AckType)!;
        answer._result = WWWData.STATE.STATE_SUCCESS;
        goods.SetValue(answer, new List<ItemMoney> { new() { _idx = Gold, _designId = Gold, _count = 1234 } });

        // Some handlers first ask a flag whether anything has happened.
        foreach (var flag in call.AckType.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        {
            // Sets only the flags that the answer type declares itself; inherited ones keep their
            // values.
            if (flag.FieldType == typeof(bool))
            {
                flag.SetValue(answer, true);
            }
        }

        (answer as EventRewardAck)?._strEventUserData = "{}";
        // Runs the call's own handler directly, without a request or a server.
        call.Result(answer, out _);
        // The count must match exactly, so a handler that left 2468 would be reported too.
        return Global.Instance._inventory.GetCount(Gold) != 1234;
    }
}
