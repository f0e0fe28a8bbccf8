namespace Brimoth;

/// <summary>Lets a developer choose, on the login screen, the row of the built-in list from which the configuration comes.</summary>
public sealed class ServerSelect : Component
{
    /// <summary>Rows for stores and for players are not offered.</summary>
    private static readonly string[] HiddenWords = ["ios", "onestore", "japan", "global", "live"];

    private List<string> _comboList = [];

    private static string Selected
    {
        get => Option.GetOption(Option.OptionType.SelectedConfig, "");
        set => Option.SetOption(Option.OptionType.SelectedConfig, value);
    }

    public void init()
    {
        if (!Node.ActiveInHierarchy)
        {
            return;
        }

        var version = Version.Current;
        var addresses = ConfigLoader.ReadAddresses(
            ConfigLoader.eType.Envrionment, version.CLIENT_MAJOR_VERSION, version.CLIENT_MIDDLE_VERSION, version.CLIENT_MINOR_VERSION);
        _comboList = [.. addresses.Keys.Where(name => !HiddenWords.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)))];
        if (!_comboList.Contains(Selected))
        {
            Selected = _comboList is [{ Length: > 0 } first, ..] ? first : ConfigLoader.GetConfigString();
        }

        Node.SetText("URL/Background/Label", addresses.GetValueOrDefault(Selected, ""));
        var comboBox = Node.Require("Picker").GetOrAdd<SimpleComboBox>();
        comboBox._prefabObj = Node.Require("DropDown");
        comboBox.InitComboBox(_comboList, Select, _comboList.IndexOf(Selected));
    }

    public void Select(int index)
    {
        if (_comboList[index] != Selected)
        {
            Selected = _comboList[index];

            // The start may still be running, and must not go on with the old row.
            SceneDirector.AbortToScene(SceneNames.Title);
        }
    }

    protected override void OnCreate() => Node.SetActive(GameStart.Options.IsDev);
}
