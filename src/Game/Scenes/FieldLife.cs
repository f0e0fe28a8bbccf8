using System.Numerics;

namespace Brimoth;

/// <summary>Life of a place where nobody fights: the hero stirs now and then, and other heroes pass by.</summary>
public sealed class FieldLife : Component
{
    private const float Edge = 480;
    private const float StrollSpeed = 150;

    private static readonly string[] _pastimes = ["attack", "attack2", "attack3", "victory"];

    private Rig _hero = null!;
    private Rig _guest = null!;
    private float _nextPastime = 4;
    private float _nextGuest = 7;

    public void Init(Rig hero)
    {
        _hero = hero;
        _hero.Completed = Rest;
        _guest = Node.AddChild("Guest").Add<Rig>();
        _guest.Target = hero.Target;
        _guest.Node.SetActive(false);
    }

    protected override void OnUpdate()
    {
        var delta = App.Time.Delta;
        if ((_nextPastime -= delta) <= 0)
        {
            _nextPastime = 5 + (Util.Local.NextSingle() * 6);
            Stir();
        }

        if (_guest.Node.ActiveSelf)
        {
            _guest.Node.Position += new Vector3((_guest.FlipX ? -StrollSpeed : StrollSpeed) * delta, 0, 0);
            if (MathF.Abs(_guest.Node.Position.X) > Edge)
            {
                _guest.Node.SetActive(false);
                _nextGuest = 10 + (Util.Local.NextSingle() * 12);
            }
        }
        else if ((_nextGuest -= delta) <= 0)
        {
            Invite();
        }
    }

    private static void Rest(Rig hero, string motion)
    {
        if (motion != "idle" && hero.Has("idle"))
        {
            hero.Play("idle", loop: true);
        }
    }

    private void Stir()
    {
        var motion = _pastimes[Util.Local.Next(_pastimes.Length)];
        if (_hero.Current == "idle" && _hero.Has(motion))
        {
            _hero.Play(motion, loop: false);
        }
    }

    /// <summary>Somebody else than the hero comes from either side, behind him or in front.</summary>
    private void Invite()
    {
        var heroes = TableManager.Get<DesignCharacter>()?._data.FindAll(row => row._enchantType > 0 && Look(row) != _hero.File?.Name) ?? [];
        if (heroes.Count == 0 || heroes[Util.Local.Next(heroes.Count)].GetDesignActor()?._resourceData is not { } look)
        {
            _nextGuest = float.MaxValue;
            return;
        }

        _guest.FlipX = Util.Local.Next(2) == 0;
        _guest.File = ResManager.GetSkeletonDataAsset(look._folder, look._data);
        _guest.Node.Scale = new Vector3(look._scale);
        var y = Util.Local.Next(2) == 0 ? 10 : -250;
        _guest.Node.Position = new Vector3(_guest.FlipX ? Edge : -Edge, y, y * 0.001f);
        _guest.Node.SetActive(true);
        if (_guest.Has("run"))
        {
            _guest.Play("run", loop: true);
        }

        static string? Look(DesignCharacter.Data row) => row.GetDesignActor()?._resourceData._data;
    }
}
