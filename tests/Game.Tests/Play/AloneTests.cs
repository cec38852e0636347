namespace Play;

public class AloneTests : PlayTest
{
    [Fact]
    public void ANewCharacterEntersTheWorldAndGoesOnWhereItWas()
    {
        var character = NewCharacter("Guardian", "Ada");
        PlayAlone(character);
        Assert.Equal("Ada", Hero.CharacterName);
        Step(100);
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(5, 0, 0), Quaternion.Identity, false);
        Hero.Gold += 7;
        Step(60);
        var place = Hero.EntityTransform.Position;
        Manager.StopHost();
        Step(5);

        var saved = GameInstance.Singleton.SaveSystem.LoadCharacters().Single();
        Assert.Equal(character.Gold, saved.Gold);
        PlayAlone(saved); // a chicken may be standing there by now
        Step(5);
        Assert.Equal(place.X, Hero.EntityTransform.Position.X, 1.5f);
        Assert.Equal(place.Z, Hero.EntityTransform.Position.Z, 1.5f);
    }

    [Fact]
    public void EveryPlaceIsInhabited()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        StepUntil(() => Scenes.FindAll<MonsterSpawnArea>().All(area => area.PendingCount == 0), "somewhere nobody finds a place to live", 60);
        Assert.Contains(Scenes.FindAll<BaseMonsterCharacterEntity>(), monster => monster.IsBoss);
    }
}
