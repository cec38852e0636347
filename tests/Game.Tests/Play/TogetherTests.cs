using System.Diagnostics;

namespace Play;

/// <summary>A host here and a guest in a process of his own, both with the real game.</summary>
public sealed class TogetherTests : PlayTest
{
    private readonly List<string> told = [];
    private Process? guest;

    public override void Dispose()
    {
        guest?.StandardInput.Close();
        guest?.WaitForExit(5000);
        guest?.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void AGuestJoinsWalksAndFights(string className)
    {
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        Until(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
        Invite(className);
        Until(() => Guest().Exists(), "the guest doesn't arrive");
        UntilTold(line => line.StartsWith("sees Ada"), "the guest doesn't see the host's player");

        var start = Guest()!.EntityTransform.Position;
        guest!.StandardInput.WriteLine("walk");
        Until(() => Vector3.Distance(start, Guest()!.EntityTransform.Position) > 3, "the guest doesn't walk");

        var prey = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => !monster.IsDead()).MinBy(monster => monster.Level)!;
        Guest()!.Teleport(prey.EntityTransform.Position + Vector3.UnitX, Quaternion.Identity, false);
        guest.StandardInput.WriteLine("fight");
        UntilTold(line => line.EndsWith(" kills") && !line.EndsWith(" 0 kills"), "the guest kills nothing");
    }

    private static BasePlayerCharacterEntity? Guest() => Scenes.FindAll<BasePlayerCharacterEntity>().FirstOrDefault(player => player.CharacterName == "Bob");

    private void Invite(string className)
    {
        guest = Process.Start(new ProcessStartInfo("dotnet", [typeof(Guest).Assembly.Location, "join", $"{Manager.Server.Port}", className])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            UseShellExecute = false,
        })!;
        guest.OutputDataReceived += (_, line) =>
        {
            lock (told)
                told.Add(line.Data ?? "");
        };
        guest.BeginOutputReadLine();
    }

    private void UntilTold(Func<string, bool> isIt, string complaint) => Until(
        () =>
        {
            lock (told)
                return told.Any(isIt);
        },
        complaint);

    private static void Until(Func<bool> isDone, string complaint)
    {
        for (var passed = 0.0; !isDone(); passed += 0.01)
        {
            Assert.True(passed < 30, complaint);
            Thread.Sleep(10);
            Step(1, 0.01);
        }
    }
}
