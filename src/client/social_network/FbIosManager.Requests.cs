using System.Text.Json.Nodes;

partial class FbIosManager
{
    public void IsHaveFriendsPermission(dUserPermission? clbk)
    {
        if (clbk is not null)
            Check(FRIENDS_PERMISSION, OnUserPermission(clbk));
    }

    public void TryToGetFriendsPermission(dUserPermission? clbk) => Get(FRIENDS_PERMISSION, clbk, OnUserPermission(clbk));

    public void IsHavePublishActionsPermission(dUserPermission? clbk)
    {
        if (clbk is not null)
            Check(PUBLISH_PERMISSION, clbk);
    }

    public void TryToGetPublishActionsPermission(dUserPermission? clbk) => Get(PUBLISH_PERMISSION, clbk, clbk);

    void Check(string permission, dUserPermission? clbk) => clbk?.Invoke(sdk.IsLoggedIn && sdk.Permissions.Contains(permission), !sdk.IsLoggedIn);

    void Get(string permission, dUserPermission? refused, dUserPermission? clbk)
    {
        if (sdk.IsLoggedIn)
            sdk.LogIn([permission], _ => Check(permission, clbk));
        else
            refused?.Invoke(false, true);
    }

    dUserPermission OnUserPermission(dUserPermission? clbk) => (isHavePermission, isError) =>
    {
        clbk?.Invoke(isHavePermission, isError);
        if (isHavePermission && !isError)
            m_OnTakeUserPermission?.Invoke();
    };

    public void OnTakeUserPermission_add(Action onTake) => m_OnTakeUserPermission += onTake;
    public void OnTakeUserPermission_del(Action onTake) => m_OnTakeUserPermission -= onTake;

    public void ShadowFeed(dFeed? clbk, string link, string name, string caption, string description, string picture)
    {
        if (sdk.IsLoggedIn)
            sdk.Graph("/me/feed", eGraphMethod.POST, result => Answer(clbk, result), new Dictionary<string, string>
            {
                ["link"] = link, ["name"] = name, ["caption"] = caption, ["description"] = description, ["picture"] = picture,
            });
        else
            clbk?.Invoke(false, true);
    }

    public void Feed(dFeed? clbk, string link, string name, string caption, string description, string picture)
    {
        if (sdk.IsLoggedIn)
            sdk.Share(new(link, name, caption, description, picture), result => Answer(clbk, result));
        else
            clbk?.Invoke(false, true);
    }

    static void Answer(dFeed? clbk, SocialAnswer result)
    {
        var isDone = GetError(result, out _) is null;
        clbk?.Invoke(isDone, !isDone);
    }

    public void GameRequest(dGameRequest? clbk, string msg, string[] ids, string? actionType, string objectId)
    {
        if (!sdk.IsLoggedIn)
        {
            clbk?.Invoke(false);
            return;
        }
        var id = m_GameRequestAlias.GetId(objectId);
        Assert.Check(actionType is "askfor" or "send", "FbIosManager.GameRequest_w: unknown action type " + actionType);
        sdk.Request(new(msg, ids, Action: actionType == "send" ? "send" : "askfor", ObjectId: id), result =>
            clbk?.Invoke(result.RawResult is { Length: > 0 } && GetError(result, out _) is null));
    }

    public void RegisterGameRequestAlias(string alias, string id) => m_GameRequestAlias.RegisterAlias(alias, id);

    public void ClearGameRequests()
    {
        if (sdk.IsLoggedIn)
            sdk.Graph("/me/apprequests", eGraphMethod.GET, m_ClearRequests ??= result =>
            {
                if (GetError(result, out var json) is null)
                    foreach (var request in json!["data"] as JsonArray ?? [])
                        sdk.Graph((request as JsonObject).Text("id"), eGraphMethod.DELETE, null);
            });
    }
}
