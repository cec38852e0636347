/// <summary>Tests start their own assembly for what takes another process.</summary>
public static class OtherProcess
{
    /// <summary>
    /// The first argument picks the scene, and the result becomes the exit code of the process. A
    /// pattern without ".." needs the exact number of arguments, so "marathon" with only its
    /// minutes matches neither of its two forms and ends up at Net.Visitor with everything unknown.
    /// Numbers are parsed without a check, so a wrong one throws. Some values are converted on the
    /// way: a loss of 5 for "blades" becomes 0.05, and "school" turns a result above zero into exit
    /// code 0. A new form must stand above the last line, and above any wider pattern that would
    /// match it first.
    /// </summary>
    public static int Main(string[] arguments) =>
        arguments switch
        {
            ["save", var folder] => Records.EndlessSaver.Run(folder),
            ["join", var rtt, var ticks, var className, var name] => Play.Guest.Run(int.Parse(rtt), long.Parse(ticks), className, name),
            ["play", var minutes, var folder, var className, var begun, var level] =>
                Play.LongGame.Run(int.Parse(minutes), folder, className, int.Parse(begun), int.Parse(level)),
            ["siege", var seconds] => Play.Siege.Run(int.Parse(seconds)),
            ["cheat", var side, var milliseconds, var seed] => Cheats.ChangedClient.Run(side, int.Parse(milliseconds), int.Parse(seed)),
            ["attack", .. var how] => Play.Attacker.Run(how),
            ["marathon", var minutes, var className] => Play.Marathon.Run(int.Parse(minutes), className),
            ["marathon", var minutes, var className, var level] => Play.Marathon.Run(int.Parse(minutes), className, int.Parse(level)),
            ["travel", var role, var port, var folder, var name] => Play.Traveller.Run(role, int.Parse(port), folder, name),
            ["journey", var portals, var seed] => Play.Journey.Run(int.Parse(portals), int.Parse(seed)),
            ["evening", var seed] => Play.EveningTests.Run(int.Parse(seed)),
            ["shopping", var kills, var seed] => Play.Shopper.Run(int.Parse(kills), int.Parse(seed)),
            ["buy", var folder] => Play.Shopper.Buy(folder),
            ["sample", var name, var port] => Samples.Partner.Run(name, int.Parse(port)),
            ["robbery", var kills, var seed, var store] => Online.Robbery.Run(int.Parse(kills), int.Parse(seed), store),
            ["store", var port, var folder, var mariaPort] => Database.BankService.Run(port, folder, mariaPort),
            ["bank", var port] => Database.BankMap.Run(port),
            ["senders"] => Living.SenderList.Run(),
            ["settle", var folder] => Play.Settler.Run(folder),
            ["roads"] => Roads.LocalRoads.Run(),
            ["roads", "keep"] => Roads.LocalRoads.Keep(),
            ["roads", "online"] => Roads.OnlineRoads.Run(),
            ["homestead"] => Play.Homestead.Run(),
            ["school"] => Play.School.Run(Enum.GetValues<TutorialType>()[^1], Console.WriteLine) > 0 ? 0 : 1,
            ["learn", var folder] => Play.School.Learn(folder, null),
            ["learn", var folder, var pictures] => Play.School.Learn(folder, pictures),
            ["learn", var folder, var pictures, var width, var height] =>
                Play.School.Learn(folder, pictures, width: int.Parse(width), height: int.Parse(height)),
            ["lead", var folder, var port] => Play.School.Lead(folder, int.Parse(port)),
            ["follow", var folder, var port] => Play.School.Learn(folder, null, int.Parse(port)),
            ["arrows", var arrows, var ofGuest] => Play.ArcheryTests.Run(int.Parse(arrows), int.Parse(ofGuest)),
            ["shots", var shots, var seed] => Play.ShotLineTests.Run(int.Parse(shots), int.Parse(seed)),
            ["blades", var blows, var loss, var seed] => Play.GuestBlowTests.Run(int.Parse(blows), int.Parse(loss) / 100.0, int.Parse(seed)),
            ["steady", var className, var deeds, var seed] => Play.SteadyFighterTests.Run(className, int.Parse(deeds), int.Parse(seed)),
            ["landings", var seconds] => Play.LandingTests.Run(int.Parse(seconds)),
            ["view", var className, var times, var seed, .. var folder] => Play.FightView.Run(className, int.Parse(times), int.Parse(seed), folder.FirstOrDefault(), folder.ElementAtOrDefault(1), folder.ElementAtOrDefault(2)),
            ["talks", .. var folder] => Play.TalkView.Run(folder.FirstOrDefault(), folder.ElementAtOrDefault(1), isLed: folder is [.., "led"], isRiding: folder is [.., "riding"]),
            ["film", var className, var times, var seed, var folder, .. var place] => Play.FightView.Film(className, int.Parse(times), int.Parse(seed), folder, place.FirstOrDefault(), place.ElementAtOrDefault(1)),
            ["ways", var firstLevel, var lastLevel, .. var land] => Play.LedWays.Run(int.Parse(firstLevel), int.Parse(lastLevel), land is ["highlands"]),
            ["strolls", var times, var seed, .. var folder] => Play.Strolls.Run(int.Parse(times), int.Parse(seed), folder.FirstOrDefault(), folder.ElementAtOrDefault(1)),
            ["bouts", var className, var times] => Play.Bouts.Run(className, int.Parse(times)),
            ["bouts", var className, var times, var against] => Play.Bouts.Run(className, int.Parse(times), against),
            ["bouts", var className, var times, var against, var pace] => Play.Bouts.Run(className, int.Parse(times), against, int.Parse(pace)),
            ["pairs", var times, var manner] => Play.Pairs.Run(int.Parse(times), Enum.Parse<Play.Manner>(manner), ""),
            ["pairs", var times, var manner, var against] => Play.Pairs.Run(int.Parse(times), Enum.Parse<Play.Manner>(manner), against),
            ["duels", var times, var levels, .. var pair] => Play.Duels.Run(int.Parse(times), Array.ConvertAll(levels.Split(','), int.Parse), pair),
            ["approach", var times, var against] => Play.Bouts.Approach(int.Parse(times), against),
            ["armoury"] => Play.Armoury.Run(),
            ["trips", var trips] => Play.ReturnTrips.Run(int.Parse(trips)),
            ["hands", var folder, var width, var height, ..] => // the game reads the rest
                Screens.Hands.Run(folder, int.Parse(width), int.Parse(height)),
            ["album", var folder, var width, var height, var language, .. var pages] =>
                Screens.Album.Run(folder, int.Parse(width), int.Parse(height), language, pages),
            ["random", var actions, var firstSeed, var seeds] => Screens.RandomPlayer.Run(int.Parse(actions), int.Parse(firstSeed), int.Parse(seeds)),
            ["interruptions", var kind, var moments, var seed, .. var first] =>
                Screens.Interruptions.Run(kind, int.Parse(moments), int.Parse(seed), first is [var next] ? int.Parse(next) : 0),
            ["start", var milliseconds] => Play.LongestFrames.Run(int.Parse(milliseconds)),
            ["event", var kind, var players] => Online.EventDay.Run(kind, int.Parse(players)),
            ["--server", ..] => Online.Cluster.Serve(),
            _ => Net.Visitor.Main(arguments),
        };
}
