namespace Brimoth.GameServer;

/// <summary>Player names, which are unique on the server.</summary>
public static class Names
{
    /// <summary>Gives the player a new name and returns the one before; refuses with the code that the name screen knows.</summary>
    public static string Change(Call call, string name)
    {
        if (NameRules.CheckUserName(name) is not WWWData.STATE.STATE_SUCCESS and var refusal)
        {
            throw new Refusal(refusal);
        }

        var before = call.User._name;
        if (!name.Equals(before, StringComparison.OrdinalIgnoreCase) && !call.TryReserveName(name))
        {
            throw new Refusal(WWWData.STATE.STATE_USERNAME_EXIST);
        }

        call.User._name = call.NewName = name;
        return before;
    }
}
