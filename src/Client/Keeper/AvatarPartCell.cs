namespace Morvex;

/// <summary>A part for the keeper or the cat. A click tries it on, whether it is owned or not.</summary>
public sealed class AvatarPartCell : LookCell
{
    AvatarSource _source;

    protected override void UpdateShow(ILook look)
    {
        var part = _source = (AvatarSource)look;
        Show(part, part.IconPath, MultiStringHelper.AvatarName(part.SourceID), Me.HasOwn(part), () => part.GotDescription);
        (SelectedFlag.Active, InUseFlag.Active) = (Me.IsEditingAvatarSource(part), Me.GetAvatarInfo(part.SourceID) is { Selected: true });
    }

    public void ClickMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_puton);
        Me.SetEditingAvatar(_source);
    }
}
