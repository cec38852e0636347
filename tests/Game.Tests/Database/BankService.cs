/*
 * Opens the bank's store, serves it on the given port and stays in the main loop until the process
 * is killed. It prints ready after the server has started, since the parent starts the map on that
 * word; a failed start returns 1 without it.
 */
using System.Globalization;

namespace Database;

/// <summary>A database service as a process of its own.</summary>
public static class BankService
{
    public static int Run(string port, string folder, string mariaPort)
    {
        MainLoop.Reset();
        BankStore.TellFaults();
        var game = new GameObject("Game").Add<GameInstance>();
        (game.IsEnabled, game.maxCharacterSaves) = (false, BankMap.CharactersOfUser);
        var service = new GameObject("Service").Add<DatabaseNetworkManager>();
        (service.Database, service.networkPort) = (BankStore.Open(folder, mariaPort), int.Parse(port, CultureInfo.InvariantCulture));
        if (!service.StartServer())
            return 1;
        Console.WriteLine("ready");
        MainLoop.Run();
        return 0;
    }
}
