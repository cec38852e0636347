/*
 * Answers requests to raise attributes and skills, to respawn, and to list or choose icons, frames
 * and titles. The first three run as rules inside ServerRequest.Handle, which receives their
 * result and message. The lists are answered straight from the game's data, without looking up a
 * character. The three setters find the sender themselves and accept only what the matching list
 * would offer, so the two filters have to be changed together.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Growing, coming back to life, and how a player wants to be seen.</summary>
public partial class DefaultServerCharacterMessageHandlers : Component, IServerCharacterMessageHandlers
{
    public Task HandleRequestIncreaseAttributeAmount(
        RequestContext context, RequestIncreaseAttributeAmountMessage request, RequestAnswer<ResponseIncreaseAttributeAmountMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // AddAttribute decides and sets the message. The point is taken only after it has
                // agreed, so a refusal costs nothing.
                if (!character.AddAttribute(out message, request.dataId))
                    return false;
                character.StatPoint -= 1;
                return true;
            });

    public Task HandleRequestIncreaseSkillLevel(
        RequestContext context, RequestIncreaseSkillLevelMessage request, RequestAnswer<ResponseIncreaseSkillLevelMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // Stands for the two refusals that come before LearnSkill; once LearnSkill is
                // called, it sets the message itself.
                message = UITextKeys.UI_ERROR_DISALLOW_SKILL_LEVEL_UP;
                // Rooms take their time to build, and what rises by use can't be bought.
                var skill = GameInstance.Skills.GetValueOrDefault(request.dataId);
                // An id that isn't among the skills gives null, which passes the first two tests
                // and is left to LearnSkill. The comparison with true is needed because ?. yields
                // null in that case.
                if (skill is HomeSkill || skill?.IsLockUpgrade(character.GetSkillLevel(skill.Id)) == true || !character.LearnSkill(out message, request.dataId))
                    return false;
                // The entry is looked up only after LearnSkill has succeeded, because a skill
                // learnt for the first time may not have been in the list before.
                var entry = character.Skills[character.Skills.IndexOf(request.dataId)];
                // The price goes by the level below the one now in the entry: an entry at level 3
                // is paid for as a step from 2, a newly learnt one at level 1 as a step from 0.
                character.PayForLevel(entry.GetSkill()!, entry.level - 1);
                return true;
            });

    public Task HandleRequestRespawn(RequestContext context, RequestRespawnMessage request, RequestAnswer<ResponseRespawnMessage> answer) =>
        ServerRequest.Handle(context, answer,
            (IPlayerCharacterData character, out UITextKeys message) =>
            {
                // Only somebody with no health left may respawn; 1 point is enough to be refused.
                // The message doubles as the test below.
                message = character.CurrentHp > 0 ? UITextKeys.UI_ERROR_NOT_DEAD : UITextKeys.NONE;
                if (message != UITextKeys.NONE)
                    return false;
                GameInstance.ServerCharacterHandlers?.Respawn(request.option, character);
                return true;
            });

    public Task HandleRequestAvailableIcons(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseAvailableIconsMessage> answer)
    {
        // Locked icons are left out, so the client offers only those that HandleRequestSetIcon
        // will accept.
        answer(ResponseCode.Success, new() { iconIds = [.. GameInstance.PlayerIcons.Values.Where(icon => !icon.isLocked).Select(icon => icon.DataId)] });
        return Task.CompletedTask;
    }

    public Task HandleRequestAvailableFrames(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseAvailableFramesMessage> answer)
    {
        answer(ResponseCode.Success, new() { frameIds = [.. GameInstance.PlayerFrames.Values.Where(frame => !frame.isLocked).Select(frame => frame.DataId)] });
        return Task.CompletedTask;
    }

    public Task HandleRequestAvailableTitles(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseAvailableTitlesMessage> answer)
    {
        answer(ResponseCode.Success, new() { titleIds = [.. GameInstance.PlayerTitles.Values.Where(title => !title.isLocked).Select(title => title.DataId)] });
        return Task.CompletedTask;
    }

    public Task HandleRequestSetIcon(RequestContext context, RequestSetIconMessage request, RequestAnswer<ResponseSetIconMessage> answer)
    {
        // FindSender is given the answer as well, which is why nothing is answered here when it
        // finds nobody.
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return Task.CompletedTask;
        // An unknown id and a locked icon get the same refusal, and the character keeps the icon
        // it had.
        if (GameInstance.PlayerIcons.TryGetValue(request.dataId, out var icon) && !icon.isLocked)
            answer(ResponseCode.Success, new() { dataId = character.IconDataId = request.dataId });
        else
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_INVALID_DATA });
        return Task.CompletedTask;
    }

    public Task HandleRequestSetFrame(RequestContext context, RequestSetFrameMessage request, RequestAnswer<ResponseSetFrameMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return Task.CompletedTask;
        // Tests the id again although the client got a list, because a request can carry any
        // number.
        if (GameInstance.PlayerFrames.TryGetValue(request.dataId, out var frame) && !frame.isLocked)
            answer(ResponseCode.Success, new() { dataId = character.FrameDataId = request.dataId });
        else
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_INVALID_DATA });
        return Task.CompletedTask;
    }

    public Task HandleRequestSetTitle(RequestContext context, RequestSetTitleMessage request, RequestAnswer<ResponseSetTitleMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return Task.CompletedTask;
        // Follows the same pattern as icons and frames: nothing is written to the character unless
        // the title exists and isn't locked.
        if (GameInstance.PlayerTitles.TryGetValue(request.dataId, out var title) && !title.isLocked)
            answer(ResponseCode.Success, new() { dataId = character.TitleDataId = request.dataId });
        else
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_INVALID_DATA });
        return Task.CompletedTask;
    }
}
