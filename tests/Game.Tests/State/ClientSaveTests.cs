/*
 * Checks what the client may settle by itself before the server answers: saved values, preset
 * names, random draws, loadouts and the ping for time away. Each test changes the client's
 * singletons, reads the result at once, and then runs the game with _game.Until until no request
 * is pending. After that it checks the state again or the calls the server received. A test that
 * needs a special reply sets _game.Server.Answer before its requests go out.
 */
using Save = Brimoth.ClientSave.eType;

namespace Brimoth.Game.Tests;

/// <summary>What the client decides and the server confirms later.</summary>
public sealed class ClientSaveTests : IDisposable
{
    /// <summary>
    /// Fields are set in the order written, so the game exists before the saves are taken from
    /// Global.Instance.
    /// </summary>
    private readonly OnlineGame _game = new();
    private readonly GameData _saves = Global.Instance._gameData;

    /// <summary>
    /// The saves belong to a singleton, and a value left by another test would count as already
    /// sent.
    /// </summary>
    public ClientSaveTests() => _saves.ClearClientSave();

    [Fact]
    public void A_value_holds_at_once_and_one_that_is_not_forced_is_sent_once_per_account()
    {
        _saves.SendClientSave(Save.Intro, "1", isForce: false);
        _saves.SendClientSave(Save.Intro, "2", isForce: false);
        Assert.Equal("1", _saves.GetClientSave(Save.Intro));
        _saves.SendClientSave(Save.LastPlayStage, "3", isForce: true);
        _saves.SendClientSave(Save.LastPlayStage, "4", isForce: true);
        _game.Until(WebConnector.GetClearState);
        // Intro goes out once, as its second value is ignored, and LastPlayStage twice because it
        // is forced: 1 + 2 = 3 calls.
        Assert.Equal(3, _game.Server.Calls.Count);
        Assert.Equal(4, _saves.GetClientSave(Save.LastPlayStage, -1));
    }

    [Fact]
    public void A_refused_preset_name_gives_way_to_the_one_before()
    {
        // A preset's save type is the base type plus its number. Preset 1 gets an older name to
        // return to, and preset 2 has none, so a refusal must remove its save altogether.
        _saves.SetClientSave(new ClientSave { _type = (int)Save.SkillPresetName + 1, _value = "Old" });
        _game.Server.Answer = static _ => new AckParam { _result = WWWData.STATE.STATE_SKILLPRESETNAME_PROHIBITION };
        SkillManager.Instance.SetSkillPresetName(DesignCharacterSkill.Data.Category.Active, 1, "Bad");
        SkillManager.Instance.SetSkillPresetName(DesignCharacterSkill.Data.Category.Active, 2, "Bad");
        // Read before any answer is in, so the new name still shows.
        Assert.Equal("Bad", SkillManager.Instance.GetSkillPresetName(DesignCharacterSkill.Data.Category.Active, 1));
        _game.Until(WebConnector.GetClearState);
        Assert.Equal("Old", SkillManager.Instance.GetSkillPresetName(DesignCharacterSkill.Data.Category.Active, 1));
        Assert.False(_saves.IsClientSave((int)Save.SkillPresetName + 2));
    }

    [Theory]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData(" ", -1)]
    [InlineData("abc", -1)]
    [InlineData("99999999999", -1)]
    public void Numbers_are_read_as_they_were_meant(string text, int number)
    {
        _saves.SetClientSave(new ClientSave { _type = 7, _value = text });
        // Halves go to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. Blank text, words and
        // numbers too large for an int give the default, -1.
        Assert.Equal(number, _saves.GetClientSave(7, -1));
    }

    [Fact]
    public void An_answer_knows_nothing_of_draws_made_after_its_request()
    {
        var global = Global.Instance;
        global._randomSeeds = new() { [RandomSeed.eType.KeepMark] = new() { type = 1, _seed = 10000 } };
        // After 10000 the seed starts again at 1.
        Assert.Equal((10000, 1),
            (global.GetRandomSeeds(RandomSeed.eType.KeepMark), global.GetRandomSeeds(RandomSeed.eType.KeepMark)));
        _game.Server.Answer = static _ =>
            new LevelUpKeepMarkAck { _result = WWWData.STATE.STATE_SUCCESS, _seed = new() { type = 1, _seed = 2 } };
        WebConnector.Add<WWWLevelUpKeepMark>().Req();
        // This draw comes after the request has left, so the seed 2 in the answer does not include
        // it. Taking the answer over unchanged would hand out 2 again; the next draw has to be 3.
        Assert.Equal(2, global.GetRandomSeeds(RandomSeed.eType.KeepMark));
        _game.Until(WebConnector.GetClearState);
        Assert.Equal(3, global.GetRandomSeeds(RandomSeed.eType.KeepMark));
    }

    [Fact]
    public void A_loadout_in_use_is_remembered_only_once_it_is_not_the_first()
    {
        var equips = EquipManager.Instance;
        equips.Clear();
        equips.SetLastEquipPresetSlot(Equip.eType.Pet, 1);
        // Slot 1 is what counts without a record, so choosing it first neither creates one nor
        // sends anything. Once slot 2 has made a record, going back to 1 has to be sent too.
        Assert.Null(equips.GetTypeEquipPreset(Equip.eType.Pet));
        equips.SetLastEquipPresetSlot(Equip.eType.Pet, 2);
        equips.SetLastEquipPresetSlot(Equip.eType.Pet, 1);
        _game.Until(WebConnector.GetClearState);
        Assert.Equal([2, 1], _game.Server.Calls.Select(call => WireJson.Read<SetEquipReq>(call.Text)._presetDatas.Single()._slot));

        // Each kind of world has a memory of its own.
        var worlds = TestTables.Add<DesignWorld>(
            """<R id="1" worldmapType="11"/><R id="2" worldmapType="101"/><R id="3" worldmapType="13"/><R id="4" worldmapType="13"/>""");
        equips.SetLastEquipPresetSlot(Equip.eType.Pet, 5);
        equips.SaveEquipPresetWorld(Equip.eType.Pet, worlds.GetData(3));
        // Slot 5 was saved for world 3 only. World 4 still gives 1, although its worldmapType is
        // the same.
        Assert.Equal([1, 1, 5, 1], worlds._data.Select(world => equips.LoadEquipPresetWorld(Equip.eType.Pet, world)));
        // Slots run from 1 to 10 in a circle: 0 leads to 10 and 11 to 1.
        Assert.Equal((10, 1, 5), (EquipManager.GetSlot(0), EquipManager.GetSlot(11), EquipManager.GetSlot(5)));
        Assert.Equal(15, equips.GetEquipSlot(Equip.eType.Pattern, 3)._equips.Count);
    }

    [Fact]
    public void The_time_away_is_counted_from_a_ping_a_minute()
    {
        // 61 x 60 steps of a sixtieth make 61 seconds, which passes one full minute but not a
        // second one, so exactly one call is due.
        for (var frame = 0; frame < 61 * 60; frame++)
        {
            _game.App.Step(1 / 60f);
            Global.Instance.UpdateOfflineTime();
        }

        _game.Until(WebConnector.GetClearState);
        Assert.Single(_game.Server.Calls);
    }

    public void Dispose() => _game.Dispose();
}
