/*
 * Rolls the six potentials of the current hero in their popup, where sockets are revealed in turn
 * and can be locked against the next roll. Open shows the popup directly and Socket gives the path
 * to one state of a socket. The last test leaves the popup aside and measures potentials in an
 * arena.
 */
namespace Brimoth.Game.Tests;

public sealed class PotentialTests
{
    private const int NoPriceText = 46105;
    private const int FirstDuel = 3101;

    /// <summary>
    /// The second OK and the close come during the reveal and must do nothing. That is why one
    /// request is counted after the wait, and why the popup is still there to be pressed.
    /// </summary>
    [Fact]
    public void A_roll_is_revealed_slot_by_slot_while_no_button_acts()
    {
        using var game = Open();
        game.Press("OK");
        Assert.True(game.Shows(Socket(1, "On")));
        Assert.True(game.Shows(Socket(6, "Off")));
        Assert.False(game.Shows("Stat/1/StatItem/On"));

        game.Press("OK", "Potential/Close");
        game.Wait(2);
        Assert.Equal(1, game.Network.Count<WWWAssignCharacterMagic>());

        game.Press("Stat/6/StatItem/On");
        Assert.EndsWith(game.Text("Stat/6/StatItem/On/Label"), game.Text("SimpleToolTip"));
        game.Press("SimpleToolTip/Bubble", "Potential/Close");
        Assert.False(game.IsOpen<PopupPotential>());
    }

    [Fact]
    public void Buttons_act_again_as_soon_as_the_last_socket_is_revealed()
    {
        using var game = Open();
        game.Press("OK");
        game.Until(() => game.Shows(Socket(6, "On")), "the last socket is revealed");
        // The stat line of the sixth slot appears later than its socket. Locking must already work
        // in between.
        Assert.False(game.Shows("Stat/6/StatItem/On"));

        game.Press(Socket(6, "On"));

        // Index 5 is slot 6, as Potentials is sorted by position.
        Assert.True(Potentials()[5].isLocked);
    }

    /// <summary>
    /// The first roll costs 2 red stones and the one with two locked slots 8, so 10 are gone in
    /// all.
    /// </summary>
    [Fact]
    public void Locked_slots_stay_and_make_the_roll_dearer_until_none_is_left_to_roll()
    {
        using var game = Open();
        var stones = game.Count(RedStone);
        game.Press("EffectSkip", "OK", Socket(1, "On"), Socket(2, "On"));
        var kept = Potentials()[..2];

        game.Press("OK");
        Assert.Equal(stones - 2 - 8, game.Count(RedStone));
        Assert.Equal(kept, Potentials()[..2]);

        // With all six locked, OK finds nothing to roll and only gives a message. The last press
        // opens slot 6 again, which leaves the five locks counted after the login.
        game.Press(Socket(3, "On"), Socket(4, "On"), Socket(5, "On"), Socket(6, "On"), "OK", Socket(6, "Lock"));
        Assert.Equal([Texts.Get(NoPriceText)], game.Toasts);

        var before = Potentials();
        game.LogInAgain();
        Assert.Equal(before, Potentials());
        Assert.Equal(5, before.Count(potential => potential.isLocked));
    }

    [Fact]
    public void A_roll_that_cannot_be_paid_is_not_sent()
    {
        // One stone is less than the 2 that a roll costs, so the client must refuse by itself
        // without asking the server.
        using var game = Open(call => call.Purse.Set(RedStone, 1));
        game.Press("OK");

        Assert.Equal([Texts.Get(Texts.NotEnough)], game.Toasts);
        Assert.Equal(0, game.Network.Count<WWWAssignCharacterMagic>());
    }

    /// <summary>The first digit of a potential is its kind, the second its grade.</summary>
    [Theory]
    [InlineData(14)]
    [InlineData(54)]
    public void Attack_and_damage_are_felt_in_a_blow_at_a_boss(int potential)
    {
        using var arena = new SkillArena(FirstDuel);
        var before = Blow();
        // Hands the client an answer as if the server had sent it, with the same potential in
        // slots 1 to 3. Comparing the blow before and after as a ratio makes the test independent
        // of the hero's own strength.
        WWWGetCharacterMagic.Ack(new()
        {
            characterMagics = [.. Enumerable.Range(1, 3).Select(slot => new GetCharacterMagicAck.CharacterMagic
            {
                designID = potential, characterID = HeroBanner.GetHero()._designId, positionNo = (byte)slot,
            })],
        });
        Assert.InRange(Blow() / before, 1.2, 1.3);

        double Blow() => arena.Cast(arena.Hero, arena.Enemy, DesignSkillFunction.Data.FunctionType.Attack);
    }

    private static string Socket(int slot, string state) => $"Location/{slot}/IconItem/{state}";

    /// <summary>
    /// Sorted by position, so index 0 is slot 1 and a range such as ..2 means the first two slots.
    /// The list must exist, so a roll has to come first.
    /// </summary>
    private static GetCharacterMagicAck.CharacterMagic[] Potentials() =>
        [.. Global.Instance._characterMagicManager.GetMagicList(HeroBanner.GetHero()._designId)!.OrderBy(potential => potential.positionNo)];

    private static HeadlessGame Open(Action<GameServer.Call>? prepare = null)
    {
        var game = new HeadlessGame(prepare: prepare);
        game.Open<PopupPotential>(popup => popup.InitPopup(HeroBanner.GetHero()));
        return game;
    }
}
