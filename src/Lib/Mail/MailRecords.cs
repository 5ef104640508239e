namespace Morvex.Lib;

/// <summary>The content of a mail.</summary>
[ProtoContract]
public sealed class GMMail
{
    [ProtoMember(1)]
    public int ID { get; set; }

    [ProtoMember(2)]
    public string Title { get; set; } = "";

    [ProtoMember(3)]
    public string Content { get; set; } = "";

    [ProtoMember(4)]
    public List<GamerCommand> AttachedList { get; set; } = [];

    [ProtoMember(5)]
    public DateTime SendTime { get; set; }

    /// <summary>The date shown, which also orders the mailbox.</summary>
    [ProtoMember(6)]
    public DateTime ValidTime { get; set; }

    [ProtoMember(7)]
    public DateTime ExpiredTime { get; set; }

    /// <summary>Empty if the mail is for everyone.</summary>
    [ProtoMember(8)]
    public List<int> RecvUserList { get; set; } = [];

    [ProtoMember(9)]
    public List<string> TitleMultiLang { get; set; } = [];

    [ProtoMember(10)]
    public List<string> ContentMultiLang { get; set; } = [];

    public bool ContainsUser(int userID) => RecvUserList.Count == 0 || RecvUserList.Contains(userID);
}

/// <summary>A mail in the player's mailbox.</summary>
[ProtoContract]
public sealed class MailInfo
{
    [ProtoMember(1, IsRequired = true)]
    public GMMail Content { get; set; } = new();

    /// <summary>DateTime.MinValue while unread. <see cref="RecvAttachedDatetime"/> is DateTime.MinValue until the attachments are taken.</summary>
    [ProtoMember(2)]
    public DateTime ReadDatetime { get; set; }

    [ProtoMember(3)]
    public DateTime RecvAttachedDatetime { get; set; }

    public int MailID => Content.ID;
    public DateTime SendTime => Content.SendTime;
    public DateTime ValidTime => Content.ValidTime;
    public DateTime ExpiredTime => Content.ExpiredTime;
    public DateTime ValidTimeInLocal => DeviceClock.Instance.ToLocal(ValidTime);
    public bool IsExpired => SystemClock.UtcNow > ExpiredTime;
    public bool IsAttachedListNullOrEmpty => Content.AttachedList.Count == 0;
    public bool HaveRead => ReadDatetime != DateTime.MinValue;
    public bool HaveRecvAttached => RecvAttachedDatetime != DateTime.MinValue;

    /// <summary>Whether the player has taken the attachments or, if there are none, read the mail.</summary>
    public bool IsOpened => IsAttachedListNullOrEmpty ? HaveRead : HaveRecvAttached;

    public void SetRead() => ReadDatetime = SystemClock.UtcNow;

    public void SetRecvAttached() => RecvAttachedDatetime = SystemClock.UtcNow;
}

/// <summary>A change of one mail's state.</summary>
[ProtoContract]
public sealed class MailState
{
    [ProtoMember(1)]
    public int MailID { get; set; }

    [ProtoMember(2)]
    public DateTime ReadDatetime { get; set; }

    [ProtoMember(3)]
    public DateTime RecvAttachedDatetime { get; set; }

    public bool HasDeleted { get; set; }
    public bool HaveRead => ReadDatetime != DateTime.MinValue;
    public bool HaveRecvAttached => RecvAttachedDatetime != DateTime.MinValue;

    public void SetRead() => ReadDatetime = SystemClock.UtcNow;

    public void SetRecvAttached() => RecvAttachedDatetime = SystemClock.UtcNow;
}
