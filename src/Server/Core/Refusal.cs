namespace Brimoth.GameServer;

/// <summary>The call is not carried out, and why: a result code with its argument.</summary>
public sealed class Refusal(WWWData.STATE code, string value = "") : Exception(value.Length == 0 ? $"{code}" : $"{code} {value}")
{
    /// <summary>The normal way to refuse: a box with a text of the text table.</summary>
    public Refusal(int text) : this(WWWData.STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID, $"{text}")
    {
    }

    public WWWData.STATE Code { get; } = code;

    public string Value { get; } = value;

    /// <summary>For the few codes that the client explains with more than a text.</summary>
    public AckParam? Answer { get; init; }

    /// <summary>The client has applied what can't have happened: it logs in again and loads everything anew.</summary>
    public static Refusal OutOfStep => new(WWWData.STATE.STATE_CHANGE_SCENE);

    /// <summary>Handled, and nothing is shown.</summary>
    public static Refusal Silent => new(WWWData.STATE.STATE_IGNORE_ACK);

    /// <summary>For a feature whose screen the player can't have reached.</summary>
    public static void UnlessOpen(bool isOpen)
    {
        if (!isOpen)
        {
            throw new Refusal(Texts.Closed);
        }
    }
}
