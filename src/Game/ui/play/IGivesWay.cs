namespace Brevant;

/// <summary>
/// Decides whether words over the world are seen just now. Whatever is new there gets one of these: a place among the news or below the hero, a
/// <see cref="Headline"/>, or at least a <see cref="MakesWay"/>.
/// </summary>
internal interface IGivesWay;
