/*
 * Shapes handlers told of a spotted enemy, alone or with an ally.
 */
namespace Torvane;

public delegate void NotifyEnemySpottedDelegate(BaseCharacterEntity enemy);

public delegate void NotifyEnemySpottedByAllyDelegate(BaseCharacterEntity ally, BaseCharacterEntity enemy);
