/*
 * Decides which heroes a list shows and in what order. Init stores the listener, then sets up the
 * sort keys and the filter tabs. A tab leads through SelectFilter to UpdateList, a key through
 * Message and ChangeSort to UpdateViewList, and both end in FilterAndSort, which reads the filter,
 * key and directions kept here. Writing to the public fields changes nothing until the next such
 * rebuild.
 */
namespace Brimoth;

/// <summary>Filters heroes by attribute or by nation, and sorts them by grade, name or fame in either direction.</summary>
public sealed class CharacterSort : CardSort<Character>
{
    private const int AllText = 815001;
    private const int IconHeight = -2;
    private const string All = nameof(FilterAttribute.ALL);

    /// <summary>This hero always comes first.</summary>
    public long _targetIdx;

    /// <summary>Heroes below these are left out.</summary>
    public int _fameFilter;
    public int _levelFilter;

    /// <summary>
    /// When false, locked heroes are left out, though not from a custom list.
    /// </summary>
    public bool _lockShow = true;

    /// <summary>
    /// Keys that sort upwards. A key not in here sorts downwards, and each keeps its direction
    /// while another is in use.
    /// </summary>
    private readonly HashSet<Sort> _ascending = [];

    /// <summary>Shown in place of the player's heroes unless it is empty.</summary>
    private List<Character> _customList = [];

    /// <summary>The node that holds the keys.</summary>
    private string _keys = "Sort";

    private bool _isFilterAttribute = true;

    /// <summary>The id of the attribute or nation; 0 for all.</summary>
    private int _filter;

    private Sort _sort;

    /// <summary>
    /// The names must match those of the key nodes, which are compared with them and parsed into
    /// them.
    /// </summary>
    public enum Sort
    {
        Grade,
        Name,
        Fame,
    }

    /// <summary>
    /// The values are compared with hero.GetAttribute() and made from the ids of the attribute
    /// table, so their order matters: Fire is 1, Heal is 5.
    /// </summary>
    public enum FilterAttribute
    {
        ALL,
        Fire,
        Water,
        Moon,
        Sun,
        Heal,
    }

    /// <summary>
    /// Bound to the ids of the nation table in the same way.
    /// </summary>
    public enum FilterNation
    {
        ALL,
        Ashvale,
        Brightfen,
        Coldmere,
        Duskmoor,
        Emberhold,
    }

    public void Init(Action<bool> changeDelegate)
    {
        _changeDelegate = changeDelegate;
        Node.OnClick("", Message);
        ChangeSort(Sort.Grade);
        AddTabs<FilterAttribute>(TableManager.Require<DesignCharacterAttribute>());
        AddTabs<FilterNation>(TableManager.Require<DesignCharacterNation>());
    }

    /// <summary>Heroes that the player doesn't own have no grades to tell apart; they are sorted by rising fame.</summary>
    public void SetCustomList(List<Character> heroes)
    {
        _customList = heroes;
        // The old group of keys is hidden before _keys changes, because ChangeSort works on the
        // group that _keys names.
        Node.SetActive(_keys, false);
        _keys = "SortOfAll";
        Node.SetActive(_keys, true);
        _ascending.Add(Sort.Fame);
        ChangeSort(Sort.Fame);
        UpdateList();
    }

    public void ChangeSort(Sort sort)
    {
        _sort = sort;
        foreach (var key in Node.Require(_keys).Children)
        {
            var arrow = key.SetOn("", key.Name == $"{sort}").Require<UISprite>("Arrow");
            // Enum.Parse throws on an unknown name, so the group may hold nothing but sort keys.
            arrow.FlipY = _ascending.Contains(Enum.Parse<Sort>(key.Name));
            arrow.Node.Position = arrow.Node.Position with { Y = arrow.FlipY ? 1 : -1 };
        }
    }

    public void SelectFilter(string name)
    {
        // "Water" gives 2 among attributes, "Coldmere" 3 among nations. "ALL" is 0 in both, which
        // lets every kind pass.
        _filter = _isFilterAttribute ? (int)Util.FindEnumValue<FilterAttribute>(name) : (int)Util.FindEnumValue<FilterNation>(name);
        UpdateList();
    }

    public void Message(UIButton button)
    {
        if (button.Node.Name == "FilterChange")
        {
            ChangeFilterMode();
            return;
        }

        var key = Util.FindEnumValue<Sort>(button.Node.Parent!.Parent!.Name);
        // Flips the direction: a key in the set leaves it, another enters. Name starts downwards,
        // so its first tap sorts from A to Z. This comes before ChangeSort, which draws the arrows
        // from the set.
        _ascending.SymmetricExceptWith([key]);
        ChangeSort(key);
        UpdateViewList();
    }

    protected override IEnumerable<Character> FilterAndSort()
    {
        var source = _customList.Count > 0
            ? _customList
            : Global.Instance._inventory._char.GetList().FindAll(hero => _lockShow || !hero._isLock);
        // The target leads only if it passes the filter itself. New heroes follow, ahead of the
        // chosen key.
        var heroes = source.Where(Passes)
            .OrderByDescending(hero => _targetIdx > 0 && hero._idx == _targetIdx)
            .ThenByDescending(static hero => hero._isNew);
        var isAscending = _ascending.Contains(_sort);
        // CreateOrderedEnumerable adds a further key as ThenBy does, but takes the direction as an
        // argument; null stands for the default comparer.
        heroes = _sort switch
        {
            Sort.Grade => heroes.CreateOrderedEnumerable(static hero => hero.GetGrade(), null, !isAscending),
            Sort.Name => heroes.CreateOrderedEnumerable(static hero => hero.GetName(), StringComparer.Ordinal, !isAscending),
            _ => heroes.CreateOrderedEnumerable(static hero => hero.GetFame(), null, !isAscending),
        };
        // Ties are broken in fixed directions, whatever the arrow says. Fame counts here only when
        // sorting by grade; otherwise the constant 0 changes nothing.
        return heroes.ThenByDescending(static hero => hero.GetGrade())
            .ThenByDescending(static hero => hero._level)
            .ThenByDescending(hero => _sort == Sort.Grade ? hero.GetFame() : 0)
            .ThenBy(static hero => hero.GetName(), StringComparer.Ordinal)
            .ThenBy(static hero => hero._idx);
    }

    /// <summary>
    /// Both limits are inclusive: fame 100 passes a filter of 100.
    /// </summary>
    private bool Passes(Character hero) => hero.GetFame() >= _fameFilter && hero._level >= _levelFilter
        && (_filter == 0 || _filter == (_isFilterAttribute ? hero.GetAttribute() : hero.GetNation()));

    /// <summary>A tab for each kind that the table has, named as its filter.</summary>
    private void AddTabs<TFilter>(CharacterKinds<int> kinds) where TFilter : struct, Enum
    {
        var bar = Node.Require<TabBar>(typeof(TFilter).Name);
        bar.Add(All, Texts.Get(AllText));
        // Id 2 names its attribute tab "Water", which SelectFilter later turns back into 2.
        foreach (var kind in kinds._data)
        {
            // The tabs are too narrow for words.
            var tab = bar.Add($"{Enum.ToObject(typeof(TFilter), kind._id)}", "", kind._sprite);
            foreach (var icon in tab.AllBelow<UISprite>().Where(static sprite => sprite.Node.Name == "Icon"))
            {
                icon.Node.Position = icon.Node.Position with { Y = IconHeight };
            }
        }

        bar.Init(SelectFilter);
    }

    private void ChangeFilterMode()
    {
        // Switched first, since all steps below, SelectFilter included, go by the new mode.
        _isFilterAttribute = !_isFilterAttribute;
        Node.SetActive(nameof(FilterAttribute), _isFilterAttribute);
        Node.SetActive(nameof(FilterNation), !_isFilterAttribute);
        Node.AllBelow<RadioGroup>().ForEach(static tabs => tabs.ManualSelectMenu(All));
        Node.Require<ClipPlayer>().Play(_isFilterAttribute ? "Ani_CharacterSort_Attribute_In" : "Ani_CharacterSort_Nation_In");
        // The old id would now mean something else: 3 is Moon as an attribute but Coldmere as a
        // nation. With no filter set the list stays the same and needs no rebuild.
        if (_filter != 0)
        {
            SelectFilter(All);
        }
    }
}
