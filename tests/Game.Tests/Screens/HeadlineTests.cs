/*
 * Checks the plates that tell the player something: several messages at once are read one after
 * another without covering other words, and a warning belongs to the place where it was given.
 * Both tests enter a game, provoke the messages through the game's own calls, and then step on
 * while they look at what can be read.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

public sealed class HeadlineTests : ScreenTest
{
    /// <summary>All that can be told at once: each is read in its turn, and nothing ever lies over anything else.</summary>
    [Fact]
    public void WhoeverHasSomethingToTellWaitsForTheOthers()
    {
        Enter();
        var chief = Put("CampChief", Hero.EntityTransform.Position + new Vector3(5, 0, 5));
        chief.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(2);
        MainLoop.HasWindow = true; // nobody else sees him
        chief.Get<GreatFoe>()!.EntityOnDeath();
        MainLoop.HasWindow = false;
        chief.NetworkDestroy();
        TellOfReward("HandsThatCook");
        BaseGameNetworkManager.Singleton!.ServerSendSystemAnnounce(TextFormat.Format(ServerSentences.RoyaleHasStarted, 5));
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        ClientGenericActions.Warn("Somebody is ahead.");
        var read = new List<string>();
        for (var frame = 0; frame < 900; frame++)
        {
            Step(1, 0.04);
            // SingleOrDefault throws if two plates are read in the same frame, so this also checks
            // that they take turns. A head is noted only when it differs from the last one, so a
            // plate that stays for fifty frames counts once.
            if (Scenes.FindAll<Headline>().SingleOrDefault(plate => plate.IsRead) is { } plate && plate.Transform.Find("Head")!.GameObject.Get<Label>()!.Text is var head && read.LastOrDefault() != head)
                read.Add(head);
            Assert.Empty(SpokenWords.FindOverlaps());
        }
        Assert.Equal(3, read.Count);
        Assert.EndsWith("Battle Royale", read[2], StringComparison.Ordinal);
    }

    [Fact]
    public void WhatWasSaidOfAPlaceStaysThere()
    {
        Enter();
        ClientGenericActions.Warn("Somebody is ahead.");
        StepUntil(() => IsRead, "nobody warns him", 2);
        Press(Key.I);
        Step(10);
        Assert.False(IsRead);
        Press(Key.I);
        // Warn isn't called again: the same warning has to come back by itself.
        StepUntil(() => IsRead, "it's true as before", 2);
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(40, 0, 0), Quaternion.Identity, false);
        Step(60);
        Assert.False(IsRead);
    }

    private static bool IsRead => RefusalPlace.IsRead;
}
