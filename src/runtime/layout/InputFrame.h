// The frame that an <input> of a layout draws around its field.
#pragma once

class DisplayObject;

// Lights the frame up or dims it. Does nothing for a field without a frame.
void lightInputFrame(const DisplayObject& field, bool lit);
