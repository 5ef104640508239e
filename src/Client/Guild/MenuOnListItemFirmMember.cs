namespace Morvex;

/// <summary>A menu with what the player's title allows them to do with another member.</summary>
public sealed class MenuOnListItemFirmMember : FadingMenu
{
    public SceneObject _btnAbdicate,
        _btnPromote,
        _btnDemote,
        _btnKickout,
        _btnInfo;

    ListItemFirmMember? cell;
    (FirmTitle Own, FirmTitle Other) titles;

    /// <summary>True until the menu has faded out.</summary>
    public bool HoldsCell => cell != null;

    public void Popup(ListItemFirmMember tapped, FirmTitle own)
    {
        (cell, titles) = (tapped, (own, tapped.Member.Position));
        if (titles is (FirmTitle.Officer, not FirmTitle.Member))
        {
            OnClickInfo();
            return;
        }
        _btnAbdicate.Active = _btnDemote.Active = titles is (FirmTitle.President, FirmTitle.Officer);
        _btnPromote.Active = titles is (FirmTitle.President, FirmTitle.Member);
        _btnKickout.Active = titles is (not FirmTitle.Member, FirmTitle.Member);
        _btnInfo.Active = titles is not (FirmTitle.President, FirmTitle.President);
        FadeIn(tapped._menuAnchor);
    }

    public override void Close()
    {
        if (opened)
            AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        cell.Live()?.Unselect();
        FadeOut();
    }

    /// <summary>Closes the menu if the member has left, or if one of the two has a new title.</summary>
    public void CloseIfOutdated()
    {
        if (opened && (cell.Live() == null || titles != (Me.SelfFirmMemberInfo?.Position, cell!.Member.Position)))
            Close();
    }

    public override void Hide()
    {
        cell.Live()?.Unselect();
        cell = null;
        base.Hide();
    }

    public void OnClickInfo()
    {
        WindowFloatup.Add(Words("HaveNotDesigned"));
        Close();
    }

    public void OnClickAbdicate() => Confirm(Words("Firm_SendLeaderToSM"), Netware.Instance.RequestAbdicateFirmMember);

    public void OnClickPromote() => Confirm(Words("Firm_SendAssistantToSM"), Netware.Instance.RequestPromoteFirmMember);

    public void OnClickDemote() => Confirm(Words("Firm_SendNormalMemToSM"), Netware.Instance.RequestDemotionFirmMember);

    public void OnClickKickout() =>
        Confirm(
            Words("ConfirmMoveSomebodyOutofFirm"),
            Netware.Instance.RequestKickoutFirmMember,
            MultiStringHelper.Format("CantJoinNewFirmInTime", GuildRules.QuitHours),
            WindowWarning.AboutLoss
        );

    /// <summary>Asks for confirmation, and then sends the request for the member named in the question, even if the menu has changed by then.</summary>
    void Confirm(string question, Action<int> request, string detail = "", Action<WindowWarning>? onloaded = null)
    {
        if (cell is not { Member.UserID: var id })
            return;
        Close();
        Acquaintance.Ask(id, other =>
        {
            if (WindowFirm.Instance != null)
                SystemUIHelper.CreateWarning(
                    MultiStringHelper.Fill(question, TypedText.Harmless(other.Name)),
                    detail,
                    detail != "",
                    null,
                    () => request(id),
                    onloaded: onloaded
                );
        });
    }
}
