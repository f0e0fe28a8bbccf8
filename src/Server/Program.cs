using Brimoth.GameServer;

ServerOptions options;
try
{
    options = ServerOptions.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"{exception.Message} Usage: {ServerOptions.Usage}");
    return 2;
}

try
{
    await GameHost.Run(options);
    return 0;
}
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
