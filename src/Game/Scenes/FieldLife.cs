/*
 * Runs two independent countdowns: one has the hero play a random pastime, the other calls a guest
 * to a random place. Init must come first, as it hands over the hero's rig and creates one
 * inactive FieldGuest for each place. A guest then runs its visit by itself, and its node's active
 * state tells Invite whether the place is taken. Cheer interrupts the hero's motion and passes the
 * cheer on to the guests.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Life of a place where nobody fights: the hero stirs now and then, and other heroes call on him.</summary>
public sealed class FieldLife : Component
{
    /// <summary>
    /// Motion names to choose from; a rig that lacks the chosen one skips that turn.
    /// </summary>
    private static readonly string[] _pastimes = ["attack", "attack2", "attack3", "victory"];

    /// <summary>Where guests stand: around the hero, so that nobody hides another.</summary>
    private static readonly Vector2[] _places = [new(-150, -255), new(230, -30), new(155, -275), new(-230, -10)];

    private Rig _hero = null!;
    private FieldGuest[] _guests = [];
    private List<ResourceData>? _looks;
    private float _nextPastime = 4;
    private float _nextGuest = 1;

    public void Init(Rig hero)
    {
        _hero = hero;
        // Brings the hero back to idle after each motion, which Stir waits for.
        _hero.Completed = Rest;
        // Guest i belongs to place i, so both arrays must keep the same length and order.
        _guests = [.. _places.Select(_ => Node.AddChild("Guest").Add<FieldGuest>())];
        Array.ForEach(_guests, static guest => guest.Node.SetActive(false));
    }

    /// <summary>The player rose by a level: all who are there see it.</summary>
    public void Cheer()
    {
        SoundManager.Instance.PlaySE("SE_LevelUp");
        _hero.Play("victory", loop: false);
        Array.ForEach(_guests, static guest => guest.Cheer());
        if (ResManager.GetObject("FxData/UIFX/", "Prefab_LevelUpEffect") is { } template)
        {
            var effect = _hero.Node.AddChild(template);
            TargetRenderQChanger.BuildTargetRenderQ(effect, _hero.Target);
            TimeBomb.Auto(effect);
        }
    }

    protected override void OnUpdate()
    {
        var delta = App.Time.Delta;
        if ((_nextPastime -= delta) <= 0)
        {
            // The next pastime follows in 5 to 11 seconds, whether or not this one can be played.
            _nextPastime = 5 + (Util.Local.NextSingle() * 6);
            Stir();
        }

        if ((_nextGuest -= delta) <= 0)
        {
            // The next attempt follows in 4 to 12 seconds, even if this one brings nobody.
            _nextGuest = 4 + (Util.Local.NextSingle() * 8);
            Invite();
        }
    }

    private static void Rest(Rig hero, string motion)
    {
        // Idle itself is left out, as it already loops, and a rig without that motion keeps its
        // last pose.
        if (motion != "idle" && hero.Has("idle"))
        {
            hero.Play("idle", loop: true);
        }
    }

    private void Stir()
    {
        var motion = _pastimes[Util.Local.Next(_pastimes.Length)];
        // Only an idle hero stirs, so a running cheer or attack is not cut off.
        if (_hero.Current == "idle" && _hero.Has(motion))
        {
            _hero.Play(motion, loop: false);
        }
    }

    /// <summary>Somebody who isn't there yet comes to a free place.</summary>
    private void Invite()
    {
        // Built on the first invitation and kept. Rows that share skeleton data count once, and
        // without the table the list is empty, so nobody comes.
        _looks ??= TableManager.Get<DesignCharacter>()?._data.Where(row => row._enchantType > 0)
            .Select(row => row.GetDesignActor()?._resourceData).OfType<ResourceData>().DistinctBy(look => look._data).ToList() ?? [];
        var i = Util.Local.Next(_guests.Length);
        // The hero is counted among those present, so that no guest arrives with his look.
        var there = _guests.Where(guest => guest.Node.ActiveSelf).Select(guest => guest.Node.Get<Rig>()!).Append(_hero);
        var looks = _looks.FindAll(look => there.All(rig => rig.File?.Name != look._data));
        // A taken place is not exchanged for a free one; this turn simply passes. The fuller the
        // field, the rarer new guests become.
        if (looks.Count > 0 && !_guests[i].Node.ActiveSelf)
        {
            // The stay lasts 12 to 26 seconds from arrival.
            _guests[i].Call(looks[Util.Local.Next(looks.Count)], _hero.Target, _places[i], stay: 12 + (Util.Local.NextSingle() * 14));
        }
    }
}
