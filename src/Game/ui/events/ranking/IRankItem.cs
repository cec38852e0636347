/*
 * Lets the generic tab fill rows of different kinds through Init.
 */
namespace Torvane;

internal interface IRankItem<in TRow>
{
    void Init(int rank, TRow data);
}
