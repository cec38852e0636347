namespace Play;

public class ArmouryTests
{
    [Fact]
    public void WhatCostsMoreIsBetterInUse() => Assert.Empty(Armoury.Compare(200, _ => { }));
}
