/*
 * Languages of the screens; LocalizeManager saves the choice by name, not number.
 */
namespace Torvane;

public enum ELanguage
{
    EN = 0,
    TH = 1,
    VN = 2,
    PH = 3,
}
