namespace Brimoth;

/// <summary>The game server can't start, since the one of another window has the accounts.</summary>
public sealed class AccountsInUseException(string message, Exception? inner = null) : Exception(message, inner);
